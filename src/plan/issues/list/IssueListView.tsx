import { type RefObject, useLayoutEffect } from 'react';
import { Button } from '../../../foundation/widgets/Button';
import { Plus, Tags } from '../../../foundation/widgets/icons';
import { usePlan } from '../../state/PlanContext';
import { CatalogFailure } from '../catalogs/CatalogFailure';
import { issueText } from '../texts/issueText';
import { IssueFilterBar } from './IssueFilterBar';
import { IssuePager } from './IssuePager';
import { IssueRows } from './IssueRows';

type IssueListViewProps = {
  /** How far the page was scrolled when an issue took the list's place; null before. */
  place: RefObject<number | null>;
  onCreate: () => void;
  onManageCatalogs: () => void;
};

export function IssueListView({ place, onCreate, onManageCatalogs }: IssueListViewProps) {
  useLayoutEffect(() => {
    if (place.current !== null) window.scrollTo(0, place.current);
    return () => {
      // The rows are still there to be scrolled.
      place.current = window.scrollY;
      window.scrollTo(0, 0);
    };
  }, [place]);
  const texts = issueText(usePlan().language);
  return (
    <>
      <div className="IssuesHead">
        <h2 className="IssuesHead-title" tabIndex={-1}>
          {texts.issues}
        </h2>
        <Button size="small" icon={Tags} onClick={onManageCatalogs}>
          {texts.catalogs}
        </Button>
        <Button size="small" variant="primary" icon={Plus} onClick={onCreate}>
          {texts.create}
        </Button>
      </div>
      <IssueFilterBar />
      <CatalogFailure withTasks />
      <IssueRows onCreate={onCreate} />
      <IssuePager />
    </>
  );
}
