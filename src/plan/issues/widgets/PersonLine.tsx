import { UserAvatar } from '../../../foundation/widgets/UserAvatar';
import { usePerson } from './usePerson';

/** Somebody with picture and name. */
export function PersonLine({ userId }: { userId: string }) {
  const { name, avatar_url: avatarUrl } = usePerson()(userId);
  return (
    <span className="PersonLine">
      {/* The name beside it says it all. */}
      <span className="PersonLine-avatar" aria-hidden>
        <UserAvatar name={name} avatarUrl={avatarUrl} />
      </span>
      <b className="PersonLine-name">{name}</b>
    </span>
  );
}
