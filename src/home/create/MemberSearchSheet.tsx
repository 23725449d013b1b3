import { useEffect, useRef } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { MemberSearchResults } from '../../foundation/people/MemberSearchResults';
import { MemberSearchRow } from '../../foundation/people/MemberSearchRow';
import type { MemberSearch } from '../../foundation/people/useMemberSearch';
import type { UserSummary } from '../../foundation/records/account';
import { IconButton } from '../../foundation/widgets/IconButton';
import { X } from '../../foundation/widgets/icons';
import { MobileSheet } from '../../foundation/widgets/dialogs/MobileSheet';
import { pickerCopy } from '../../foundation/widgets/pickers/pickerCopy';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { createProjectTexts } from './createProject.texts';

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
            <ul className="MemberSearchRows">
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
        <MemberSearchResults
          language={language}
          search={search}
          onAdd={(user) => {
            onAdd(user);
            searchBox.current?.focus();
          }}
        />
      </div>
    </MobileSheet>
  );
}
