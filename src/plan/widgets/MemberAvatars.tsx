import './planWidgets.css';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { usePerson } from '../issues/widgets/usePerson';

/** The people of a task or issue, each with the name as tooltip. */
export function MemberAvatars({ ids }: { ids: readonly string[] }) {
  const personOf = usePerson();
  return (
    <span className="MemberAvatars">
      {ids.map((id) => {
        const { name, avatar_url: avatarUrl } = personOf(id);
        return (
          // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- Without a picture it is a letter.
          <span key={id} role="img" aria-label={name} title={name}>
            <UserAvatar name={name} avatarUrl={avatarUrl} />
          </span>
        );
      })}
    </span>
  );
}
