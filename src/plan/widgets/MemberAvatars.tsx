import './planWidgets.css';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import type { MemberEntry } from './memberEntry';

type MemberAvatarsProps = {
  ids: readonly string[];
  members: readonly MemberEntry[];
  language: string;
};

/** The people of a task or issue, each with the name as tooltip. */
export function MemberAvatars({ ids, members, language }: MemberAvatarsProps) {
  return (
    <span className="MemberAvatars">
      {ids.map((id) => {
        const member = members.find((entry) => entry.user_id === id);
        const name = member?.name ?? kitTexts(language).formerMember;
        return (
          // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- Without a picture it is a letter.
          <span key={id} role="img" aria-label={name} title={name}>
            <UserAvatar name={name} avatarUrl={member?.avatar_url} />
          </span>
        );
      })}
    </span>
  );
}
