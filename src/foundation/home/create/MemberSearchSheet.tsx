import { useEffect, useRef } from 'react';
import type { UiLanguage } from '../../language/uiLanguage';
import type { UserSummary } from '../../records/account';
import { unreachable } from '../../unreachable';
import { IconButton } from '../../widgets/IconButton';
import { Plus, X } from '../../widgets/icons';
import { MobileSheet } from '../../widgets/MobileSheet';
import { pickerCopy } from '../../widgets/pickerCopy';
import { SearchBox } from '../../widgets/SearchBox';
import { Spinner } from '../../widgets/Spinner';
import { createProjectTexts } from './createProject.texts';
import { MemberSearchRow } from './MemberSearchRow';
import type { MemberSearch } from './useMemberSearch';

type MemberSearchSheetProps = {
  language: UiLanguage;
  query: string;
  onQueryChange: (query: string) => void;
  /** What came of the query. */
  search: MemberSearch;
  selection: readonly UserSummary[];
  onAdd: (user: UserSummary) => void;
  onRemove: (userId: string) => void;
  onClose: () => void;
};

/** Finds people by name or e-mail address and keeps those who were chosen in sight. */
export function MemberSearchSheet({
  language,
  query,
  onQueryChange,
  search,
  selection,
  onAdd,
  onRemove,
  onClose,
}: MemberSearchSheetProps) {
  const texts = createProjectTexts[language];
  const searchBox = useRef<HTMLInputElement>(null);
  useEffect(() => searchBox.current?.focus(), []);

  return (
    <MobileSheet title={texts.membersLabel} backLabel={pickerCopy(language).back} onClose={onClose}>
      <div className="MemberSearchSheet">
        <p className="MemberSearchSheet-help">{texts.membersHelp}</p>
        <SearchBox
          ref={searchBox}
          label={texts.membersPlaceholder}
          value={query}
          onChange={onQueryChange}
        />
        {selection.length > 0 && (
          <section>
            <h3 className="MemberSearchSheet-heading">{texts.chosenHeading(selection.length)}</h3>
            <ul className="MemberSearchSheet-people">
              {selection.map((member) => (
                <MemberSearchRow
                  key={member.id}
                  member={member}
                  action={
                    <IconButton
                      icon={X}
                      label={texts.removeMember(member.name)}
                      onClick={() => onRemove(member.id)}
                    />
                  }
                />
              ))}
            </ul>
          </section>
        )}
        <div aria-live="polite">
          <Results
            language={language}
            search={search}
            selection={selection}
            onAdd={(user) => {
              onAdd(user);
              searchBox.current?.focus();
            }}
          />
        </div>
      </div>
    </MobileSheet>
  );
}

type ResultsProps = Pick<MemberSearchSheetProps, 'language' | 'search' | 'selection' | 'onAdd'>;

function Results({ language, search, selection, onAdd }: ResultsProps) {
  const texts = createProjectTexts[language];
  switch (search.status) {
    case 'idle':
      return null;
    case 'searching':
      return (
        <p className="MemberSearchSheet-state">
          <Spinner /> {texts.searchingMembers}
        </p>
      );
    case 'failed':
      return <p className="MemberSearchSheet-state">{texts.memberSearchError}</p>;
    case 'found': {
      const found = search.users.filter(({ id }) => !selection.some((member) => member.id === id));
      if (found.length === 0) {
        return <p className="MemberSearchSheet-state">{texts.noMembersFound}</p>;
      }
      return (
        <ul className="MemberSearchSheet-people">
          {found.map((user) => (
            <MemberSearchRow
              key={user.id}
              member={user}
              action={
                <IconButton
                  icon={Plus}
                  label={texts.addMember(user.name)}
                  onClick={() => onAdd(user)}
                />
              }
            />
          ))}
        </ul>
      );
    }
    default:
      return unreachable(search);
  }
}
