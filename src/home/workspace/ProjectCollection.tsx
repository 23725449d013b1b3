/*
 * Lays out projects as cards of the chosen view mode, either as one list or as a section under an
 * owner's heading. The section passes its remaining props on to the plain list, so both take the
 * same view and surroundings.
 */
import type { ProjectViewMode } from '../../foundation/projects/projectFilters';
import type { Project } from '../../foundation/records/project';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import type { OwnerGroup } from '../projectGroups';
import { ProjectCards } from '../ProjectCards';
import type { ProjectsHomeViewState } from '../viewState';
import { ProjectGridCard, ProjectListCard } from './ProjectCard';
import type { ProjectCardSurroundings } from './ProjectCardSurroundings';

/**
 * `satisfies` makes the compiler ask for a card for each view mode, while both entries keep their
 * exact component types.
 */
const cards = { grid: ProjectGridCard, list: ProjectListCard } satisfies Record<
  ProjectViewMode,
  unknown
>;

type CollectionProps = ProjectCardSurroundings & {
  view: ProjectsHomeViewState;
  /** How many cards stand above this list. */
  above?: number;
};

/**
 * Cards are keyed by position, so after a new sorting a card stays in place and receives another
 * project. State kept inside a card would therefore pass to the wrong project.
 */
export function ProjectCollection({
  projects,
  view,
  above,
  ...surroundings
}: CollectionProps & { projects: readonly Project[] }) {
  const ProjectCard = cards[view.viewMode];
  return (
    <ProjectCards
      className={`ProjectCollection-${view.viewMode}`}
      projects={projects}
      view={view}
      above={above}
    >
      {(project, position) => (
        <ProjectCard key={position} project={project} position={position} {...surroundings} />
      )}
    </ProjectCards>
  );
}

/** The projects of one owner under the owner's name. */
export function OwnerProjectGroup({ group, ...rest }: CollectionProps & { group: OwnerGroup }) {
  return (
    <section className="OwnerProjectGroup">
      <h2 className="OwnerProjectGroup-title">
        <UserAvatar name={group.name} avatarUrl={group.avatarUrl} />
        {group.name}
        <span className="OwnerProjectGroup-count">{group.projects.length}</span>
      </h2>
      <ProjectCollection projects={group.projects} {...rest} />
    </section>
  );
}
