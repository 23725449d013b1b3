/*
 * Shows the named members of a project as a row of buttons, cut off at `most`, with a last button
 * that counts the rest and opens the members tab. A project with no named member gets one picture
 * made from its own name, which can't be pressed.
 */
import { profileDetailHref, projectDetailHref } from '../../foundation/navigation/routes';
import type { Project } from '../../foundation/records/project';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import type { ProjectCardSurroundings } from './ProjectCardSurroundings';
import { projectsHomeTexts } from './projectsHome.texts';

type ProjectCardMembersProps = ProjectCardSurroundings & {
  project: Project;
  /** How many are shown; the others are counted. */
  most: number;
};

/** The people of a project as overlapping pictures, each leading to its person. */
export function ProjectCardMembers({
  project,
  most,
  language,
  userId,
  open,
}: ProjectCardMembersProps) {
  const texts = projectsHomeTexts[language];
  // Nameless members are dropped before the counting, so they neither take a place in the row nor
  // add to the number.
  const named = (project.members ?? []).filter(({ name }) => name);
  // Seven named members with `most` at 4 give "+3". Two would give "+-2", but the text is used
  // only when there are more than `most`.
  const more = `+${named.length - most}`;

  if (named.length === 0) {
    return (
      <div className="ProjectCard-members">
        <span title={project.name}>
          <UserAvatar className="ProjectCard-avatar" name={project.name} />
        </span>
      </div>
    );
  }
  return (
    <div className="ProjectCard-members">
      {named.slice(0, most).map(({ user_id, role, name = '', avatar_url }) => {
        // Title and spoken name are the same text, and only an owner's has the role added to it.
        const label = role === 'owner' ? `${name} · ${texts.ownerLabel}` : name;
        return (
          <button
            key={user_id}
            type="button"
            className="ProjectCard-member"
            title={label}
            aria-label={label}
            onClick={() => open(user_id === userId ? '/profile' : profileDetailHref(user_id))}
          >
            <UserAvatar className="ProjectCard-avatar" name={name} avatarUrl={avatar_url} />
          </button>
        );
      })}
      {named.length > most && (
        <button
          type="button"
          className="ProjectCard-member"
          title={more}
          aria-label={`${more} ${texts.membersLabel}`}
          onClick={() => open(projectDetailHref(project.id, { tab: 'members' }))}
        >
          <span className="UserAvatar UserAvatar-initial ProjectCard-avatar">{more}</span>
        </button>
      )}
    </div>
  );
}
