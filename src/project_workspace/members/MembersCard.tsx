/*
 * Puts the member list into a panel together with its filters and the button for inviting. The
 * filter is state of this card: MemberFilters edits it and a deferred copy goes to MembersList.
 * Phones get another arrangement, with filters and button above the panel and without the info
 * bar, which the tab then draws itself.
 */
import { useDeferredValue, useState } from 'react';
import { Button } from '../../foundation/widgets/Button';
import { UserPlus } from '../../foundation/widgets/icons';
import { Panel } from '../../foundation/widgets/Panel';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Select } from '../../foundation/widgets/fields/Select';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import type { MemberFilter } from './filterMembers';
import { MembersInfoBar } from './MembersInfoBar';
import { MembersList, type MembersListProps } from './MembersList';
import { membersTexts } from './ProjectMembersTab.texts';

/** The people of the project, and filters to find some of them. */
export function MembersCard(list: Omit<MembersListProps, 'filter'>) {
  const { language, canManageMembers } = useWorkspace();
  const isPhone = useIsPhone();
  const [filter, setFilter] = useState<MemberFilter>({ text: '', role: 'all' });
  // Typed characters come first: the list follows a moment later.
  const applied = useDeferredValue(filter);
  // Deferring helps because MembersList is memoised. On a keystroke the card first redraws with
  // the old filter object and the same list props, so the list is skipped; a second, interruptible
  // render brings the new filter.
  const members = <MembersList {...list} filter={applied} />;
  const texts = membersTexts[language];
  const filters = <MemberFilters filter={filter} onChange={setFilter} />;
  // Inviting means focusing the invite field. The tab draws that field under the same
  // canManageMembers condition that enables this button.
  const newMember = (
    <Button variant="primary" icon={UserPlus} disabled={!canManageMembers} onClick={list.onInvite}>
      {texts.membersNewButton}
    </Button>
  );

  if (isPhone) {
    return (
      <>
        <div className="MembersTab-filters">
          {filters}
          {newMember}
        </div>
        <Panel title={texts.membersListTitle}>{members}</Panel>
      </>
    );
  }
  return (
    <Panel title={texts.membersListTitle} action={newMember} tools={filters}>
      {members}
      <MembersInfoBar />
    </Panel>
  );
}

type MemberFiltersProps = { filter: MemberFilter; onChange: (filter: MemberFilter) => void };

/**
 * Holds no state. Each control passes on a copy of the filter with its own field replaced, so
 * typing keeps the chosen role and choosing a role keeps the text.
 */
function MemberFilters({ filter, onChange }: MemberFiltersProps) {
  const { language } = useWorkspace();
  const texts = membersTexts[language];
  const roles = workspaceTexts[language];
  return (
    <>
      <SearchBox
        label={texts.membersFilterPlaceholder}
        value={filter.text}
        onChange={(text) => onChange({ ...filter, text })}
      />
      <Select
        aria-label={texts.membersRoleFilterLabel}
        value={filter.role}
        onChange={
          ({ target }) => onChange({ ...filter, role: target.value as MemberFilter['role'] }) // one of those below
        }
      >
        <option value="all">{texts.membersRoleFilterLabel}</option>
        <option value="owner">{roles.roleOwner}</option>
        <option value="admin">{roles.roleAdmin}</option>
        <option value="member">{roles.roleMember}</option>
      </Select>
    </>
  );
}
