/*
 * Shows one member as a picture, a name with an optional badge, and an e-mail line. The member's
 * user_id goes through useMemberPerson, which supplies these details, while the workspace context
 * supplies the language and the way to the profile. The two buttons can lead to different places:
 * the picture opens the profile, the name whatever the caller passes.
 */
import type { ReactNode } from 'react';
import type { ProjectMember } from '../../foundation/records/project';
import { Pill } from '../../foundation/widgets/Pill';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { useWorkspace } from '../page/workspaceContext';
import { MemberAvatar } from './MemberAvatar';
import { membersTexts } from './ProjectMembersTab.texts';
import { useMemberPerson } from './useMemberPerson';

type MemberPersonProps = {
  member: ProjectMember;
  /** Where the name leads. Without it, it leads to the profile, as the picture always does. */
  onOpen?: () => void;
  /** Further lines. */
  children?: ReactNode;
};

/** Who a row is about. */
export function MemberPerson({ member, onOpen, children }: MemberPersonProps) {
  const { language, openMemberProfile } = useWorkspace();
  // The record itself contributes just the id and the role here. While isResolving holds, a
  // skeleton replaces name, badge and e-mail together, but the picture button and the children are
  // still drawn.
  const { name, email, avatarUrl, isSelf, isResolving } = useMemberPerson(member.user_id);
  const openProfile = () => openMemberProfile(member.user_id);
  return (
    <div className="MemberPerson">
      <button
        type="button"
        className="MemberPerson-picture"
        aria-label={name}
        // The keyboard needs no second way to the same place.
        tabIndex={onOpen ? 0 : -1}
        onClick={openProfile}
      >
        <MemberAvatar name={name} avatarUrl={avatarUrl} isOwner={member.role === 'owner'} />
      </button>
      <div className="MemberPerson-lines">
        {isResolving ? (
          <Skeleton />
        ) : (
          <>
            <p className="MemberPerson-title">
              <button
                type="button"
                className="MemberPerson-name Truncate"
                onClick={onOpen ?? openProfile}
              >
                {name}
              </button>
              {isSelf && <Pill hue="blue">{membersTexts[language].membersYouBadge}</Pill>}
            </p>
            <p className="MemberPerson-email Truncate">{email}</p>
          </>
        )}
        {children}
      </div>
    </div>
  );
}
