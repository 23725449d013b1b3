/*
 * Draws one member as a list item for phones: the person with role, access and joining date, and a
 * button with an ellipsis. Both get the same `open`, which hands the member's id to `showDetails`
 * of the members tab. The row is memoised, so unchanged props alone do not draw it again, though a
 * change in the contexts it reads does.
 */
import { memo } from 'react';
import { formatLongDate } from '../../foundation/format/dates';
import { Ellipsis } from '../../foundation/widgets/icons';
import { IconButton } from '../../foundation/widgets/IconButton';
import { roleLabel } from './people';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { MemberPerson } from './MemberPerson';
import { accessOf, memberRole } from './memberRoles';
import { useMembersTab } from './membersTabContext';
import type { MemberOnScreen } from './MemberTableRow';
import { membersTexts } from './ProjectMembersTab.texts';
import { useMemberPerson } from './useMemberPerson';

/** A press anywhere but on the picture opens what can be done with the member. */
export const MemberMobileRow = memo(function MemberMobileRow({ member, saving }: MemberOnScreen) {
  const { language } = useWorkspace();
  const { showDetails } = useMembersTab();
  const texts = membersTexts[language];
  // Needed for the button only: its label is the same in every row, so the name as description
  // tells which member it belongs to.
  const { name } = useMemberPerson(member.user_id);
  // The `data-role` mark, the role's label and the access title all come from this one value, so
  // they agree.
  const role = memberRole(member.role);
  const open = () => showDetails(member.user_id);
  return (
    <li className="MemberMobileRow">
      <MemberPerson member={member} onOpen={open}>
        <p className="MemberMobileRow-facts">
          <span>
            <span className="MemberRole" data-role={role}>
              {roleLabel(role, workspaceTexts[language])}
            </span>
            {' • '}
            {accessOf(role, texts).title}
          </span>
          <span className="MemberMobileRow-joined">
            {formatLongDate(member.added_at, language)}
          </span>
        </p>
      </MemberPerson>
      <IconButton
        icon={Ellipsis}
        label={texts.membersColumnActions}
        aria-description={name}
        busy={Boolean(saving)}
        onClick={open}
      />
    </li>
  );
});
