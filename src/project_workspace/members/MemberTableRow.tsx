/*
 * Draws one member as a table row: person, role, skills, access, date of joining and a menu of
 * actions. Role and access texts both derive from the normalised role, while the workspace's
 * permissions decide which cells can be edited. Nothing is saved here; the cells and the menu call
 * actions from the tab context, and progress returns through the saving prop.
 */
import { memo } from 'react';
import { formatHourMinute, formatLongDate } from '../../foundation/format/dates';
import type { ProjectMember } from '../../foundation/records/project';
import { Ellipsis, UserMinus } from '../../foundation/widgets/icons';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Menu } from '../../foundation/widgets/pickers/Menu';
import { Pill } from '../../foundation/widgets/Pill';
import { roleLabel } from './people';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { MemberPerson } from './MemberPerson';
import { MemberRolePicker } from './MemberRolePicker';
import { accessOf, memberRole } from './memberRoles';
import { useMembersTab } from './membersTabContext';
import { MemberSkillTagsEditor } from './MemberSkillTagsEditor';
import { membersTexts } from './ProjectMembersTab.texts';
import { useMemberPerson } from './useMemberPerson';
import type { MemberSave } from './useMemberSaves';

/**
 * Props shared by the table row and the phone row, so that MembersList can use either in the same
 * place.
 */
export type MemberOnScreen = {
  member: ProjectMember;
  /** What of this member is being saved. */
  saving?: MemberSave['subject'];
};

/**
 * Thanks to memo, a save for one member needn't redraw the rows whose member and saving props stay
 * the same. Changes in the contexts read here still redraw each row.
 */
export const MemberTableRow = memo(function MemberTableRow({ member, saving }: MemberOnScreen) {
  const { language, isOwnerOrAdmin, canManageMembers } = useWorkspace();
  const { isLocked, askToRemove } = useMembersTab();
  const texts = membersTexts[language];
  const { name } = useMemberPerson(member.user_id);
  // The checks below use this value and not member.role. An owner gets plain text with a pill
  // instead of the picker, and a disabled menu button.
  const role = memberRole(member.role);
  const isOwner = role === 'owner';
  const access = accessOf(role, texts);
  const label = roleLabel(role, workspaceTexts[language]);

  return (
    <tr>
      <td>
        <MemberPerson member={member} />
      </td>
      <td>
        {canManageMembers && !isOwner ? (
          <MemberRolePicker member={member} isSaving={saving === 'membership'} />
        ) : (
          <span className="MemberTableRow-role">
            <span>{label}</span>
            {isOwner && <Pill hue="violet">{texts.membersAccessOwnerTitle}</Pill>}
          </span>
        )}
      </td>
      <td>
        <MemberSkillTagsEditor member={member} isSaving={saving === 'skills'} />
      </td>
      <td>
        <p className="MemberTableRow-title">{access.title}</p>
        <p className="MemberTableRow-note">{access.description}</p>
      </td>
      <td>
        <p>{formatLongDate(member.added_at, language)}</p>
        <p className="MemberTableRow-note">{formatHourMinute(member.added_at)}</p>
      </td>
      <td data-end>
        <Menu
          label={texts.membersColumnActions}
          items={[
            {
              label: texts.removeMember,
              icon: UserMinus,
              danger: true,
              // Just opens the confirmation; the removal starts once that is confirmed. Until it
              // ends, the subject 'membership' makes this row's button busy and isLocked disables
              // the others.
              onSelect: () => askToRemove(member.user_id),
            },
          ]}
          button={(opener) => (
            <IconButton
              {...opener}
              icon={Ellipsis}
              label={texts.membersColumnActions}
              aria-description={name}
              busy={saving === 'membership'}
              disabled={!isOwnerOrAdmin || isOwner || isLocked}
            />
          )}
        />
      </td>
    </tr>
  );
});
