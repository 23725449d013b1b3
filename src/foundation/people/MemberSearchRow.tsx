import type { ReactNode } from 'react';
import type { UserSummary } from '../records/account';
import { UserAvatar } from '../widgets/UserAvatar';

type MemberSearchRowProps = {
  member: UserSummary;
  /** At the end of the row. */
  action: ReactNode;
};

export function MemberSearchRow({ member, action }: MemberSearchRowProps) {
  return (
    <li className="MemberSearchRow">
      <UserAvatar name={member.name} avatarUrl={member.avatar_url} />
      <div className="MemberSearchRow-person">
        <p className="MemberSearchRow-name">{member.name}</p>
        <p className="MemberSearchRow-email">{member.email}</p>
      </div>
      {action}
    </li>
  );
}
