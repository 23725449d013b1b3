/*
 * Lets a manager switch a member between admin and member. A choice goes straight to
 * changeMemberRole from the tab context, without a confirmation, and the shown value comes back
 * through the member prop, so the picker has no state of its own.
 */
import type { ProjectMember, ProjectRole } from '../../foundation/records/project';
import { Select } from '../../foundation/widgets/fields/Select';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { memberRole } from './memberRoles';
import { useMembersTab } from './membersTabContext';
import { membersTexts } from './ProjectMembersTab.texts';
import { useMemberPerson } from './useMemberPerson';

type MemberRolePickerProps = {
  member: ProjectMember;
  /** This very role is being saved. The picker keeps the focus then. */
  isSaving: boolean;
};

/**
 * Offers no option for an owner, so callers must not draw it for one; MemberTableRow checks that
 * first. A membership save locks the other pickers, but the one being saved stays enabled because
 * a disabled select would lose the focus.
 */
export function MemberRolePicker({ member, isSaving }: MemberRolePickerProps) {
  const { language, canManageMembers } = useWorkspace();
  const { isLocked, changeMemberRole } = useMembersTab();
  const texts = workspaceTexts[language];
  const { name } = useMemberPerson(member.user_id);
  return (
    <Select
      className="MemberRolePicker"
      aria-label={membersTexts[language].membersColumnRole}
      aria-description={name}
      value={memberRole(member.role)}
      disabled={!canManageMembers || (isLocked && !isSaving)}
      onChange={
        ({ target }) => void changeMemberRole(member.user_id, target.value as ProjectRole) // one of those below
      }
    >
      <option value="admin">{texts.roleAdmin}</option>
      <option value="member">{texts.roleMember}</option>
    </Select>
  );
}
