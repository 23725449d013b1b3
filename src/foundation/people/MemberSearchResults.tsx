import type { UiLanguage } from '../ui_language/uiLanguage';
import type { UserSummary } from '../records/account';
import { unreachable } from '../unreachable';
import { IconButton } from '../widgets/IconButton';
import { Plus } from '../widgets/icons';
import { Spinner } from '../widgets/Spinner';
import { memberSearchTexts } from './memberSearch.texts';
import { MemberSearchRow } from './MemberSearchRow';
import type { MemberSearch } from './useMemberSearch';

type MemberSearchResultsProps = {
  language: UiLanguage;
  search: MemberSearch;
  onAdd: (user: UserSummary) => void;
  disabled?: boolean;
};

/** What came of a search for people. A press anywhere on a row adds that person. */
export function MemberSearchResults(props: MemberSearchResultsProps) {
  return (
    // Always there: what appears together with its live region is not read out.
    <div className="MemberSearchResults" aria-live="polite">
      <Results {...props} />
    </div>
  );
}

function Results({ language, search, onAdd, disabled }: MemberSearchResultsProps) {
  const texts = memberSearchTexts[language];
  switch (search.status) {
    case 'idle':
      return null;
    case 'searching':
      return (
        <p className="MemberSearchResults-state">
          <Spinner /> {texts.searching}
        </p>
      );
    case 'failed':
      return (
        <p className="MemberSearchResults-state" data-failed>
          {texts.failed}
        </p>
      );
    case 'found':
      if (search.users.length === 0) {
        return <p className="MemberSearchResults-state">{texts.nobody}</p>;
      }
      return (
        <ul className="MemberSearchRows">
          {search.users.map((user) => (
            <MemberSearchRow
              key={user.id}
              member={user}
              action={
                <IconButton
                  icon={Plus}
                  label={texts.add(user.name)}
                  disabled={disabled}
                  onClick={() => onAdd(user)}
                />
              }
            />
          ))}
        </ul>
      );
    default:
      return unreachable(search);
  }
}
