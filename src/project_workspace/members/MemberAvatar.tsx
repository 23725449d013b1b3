/*
 * Draws a member's picture, with a small crown for the owner. The crown is hidden from screen
 * readers, so the place that uses it has to give the role in words.
 */
import { Crown } from '../../foundation/widgets/icons';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';

type MemberAvatarProps = { name: string; avatarUrl?: string | null; isOwner: boolean };

/** The owner's carries a crown. */
export function MemberAvatar({ name, avatarUrl, isOwner }: MemberAvatarProps) {
  return (
    <span className="MemberAvatar">
      <UserAvatar name={name} avatarUrl={avatarUrl} />
      {isOwner && (
        <span className="MemberAvatar-crown">
          <Crown size={10} aria-hidden />
        </span>
      )}
    </span>
  );
}
