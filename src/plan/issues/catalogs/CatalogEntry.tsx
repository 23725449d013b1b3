import type { ReactNode } from 'react';
import type { IssueCatalogItem } from '../../../foundation/records/issue';
import { Pill } from '../../../foundation/widgets/Pill';
import { IssueLabelChip } from '../widgets/IssueLabelChip';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';
import { MilestoneProgress } from './MilestoneProgress';

type CatalogEntryProps = {
  entry: IssueCatalogItem;
  /** What can be done with it. */
  children: ReactNode;
};

export function CatalogEntry({ entry, children }: CatalogEntryProps) {
  const texts = issueText(usePlan().language);
  return (
    <li className="CatalogEntry">
      <div className="CatalogEntry-head">
        {'color' in entry ? (
          <IssueLabelChip label={entry} />
        ) : (
          <span className="CatalogEntry-name">{entry.name}</span>
        )}
        {entry.archived && <Pill hue="slate">{texts.archived}</Pill>}
      </div>
      <div className="CatalogEntry-actions">{children}</div>
      {'description' in entry && (
        <div className="CatalogEntry-about">
          {entry.description && <p>{entry.description}</p>}
          <MilestoneProgress milestone={entry} />
        </div>
      )}
    </li>
  );
}
