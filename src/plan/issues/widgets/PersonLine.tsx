import type { ReactNode } from 'react';
import { UserAvatar } from '../../../foundation/widgets/UserAvatar';
import { usePerson } from './usePerson';

type PersonLineProps = {
  userId: string;
  /** Stands behind the name, or under it where there is no room. */
  children?: ReactNode;
};

/** Somebody with picture and name. */
export function PersonLine({ userId, children }: PersonLineProps) {
  const { name, avatar_url: avatarUrl } = usePerson()(userId);
  return (
    <span className="PersonLine">
      {/* The name beside it says it all. */}
      <span className="PersonLine-avatar" aria-hidden>
        <UserAvatar name={name} avatarUrl={avatarUrl} />
      </span>
      <span className="PersonLine-text">
        <b className="PersonLine-name">{name}</b>
        {children}
      </span>
    </span>
  );
}
