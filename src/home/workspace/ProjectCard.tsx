/*
 * Draws one project as a list item, in a grid form with a description and up to four members, or a
 * list form without description and with up to two. Both forms hand their props to the same Card,
 * which puts the name, pills, facts and members together. The project itself is reached through a
 * Link, while the buttons on the card call `open` with a route.
 */
import { memo, type ReactNode } from 'react';
import { Link } from 'react-router';
import { formatShortDate } from '../../foundation/format/dates';
import { projectDetailHref } from '../../foundation/navigation/routes';
import {
  categoryLabels,
  normalizeProjectCategory,
} from '../../foundation/projects/projectCategories';
import { projectCardPalette } from '../../foundation/projects/projectPictures';
import {
  normalizeProjectStatus,
  projectStatusTone,
  statusLabels,
} from '../../foundation/projects/projectStatuses';
import type { Project } from '../../foundation/records/project';
import { Calendar, Clock } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { inMeetingLabel } from '../inMeetingLabel';
import { isProjectInMeeting, projectMeetingCount } from '../shownProjects';
import { ProjectCardMembers } from './ProjectCardMembers';
import type { ProjectCardSurroundings } from './ProjectCardSurroundings';
import { projectsHomeTexts } from './projectsHome.texts';

type ProjectCardProps = ProjectCardSurroundings & {
  project: Project;
  /** In its list: it decides the picture. */
  position: number;
};

const longestExcerpt = 100;

/**
 * A text of 100 characters stays whole; one of 101 is cut to its first 100 and gets three dots.
 * The cut end is trimmed so that no space stands before the dots. Null, missing or blank text
 * gives an empty string, which lets the grid card fall back to its own wording.
 */
function excerpt(description: string | null | undefined): string {
  const text = description?.trim() ?? '';
  return text.length > longestExcerpt ? `${text.slice(0, longestExcerpt).trimEnd()}...` : text;
}

/**
 * memo compares props one by one by identity, so a card skips a render only while `project` and
 * `open` stay the same objects. A callback made anew at each render of the parent would undo this.
 */
export const ProjectGridCard = memo(function ProjectGridCard(props: ProjectCardProps) {
  const { project, language } = props;
  return (
    <Card {...props} mostMembers={4}>
      <p className="ProjectCard-description Clamp">
        {excerpt(project.description) || projectsHomeTexts[language].noDescription}
      </p>
    </Card>
  );
});

export const ProjectListCard = memo(function ProjectListCard(props: ProjectCardProps) {
  return <Card {...props} mostMembers={2} />;
});

type CardProps = ProjectCardProps & { mostMembers: number; children?: ReactNode };

/** The name comes first for keyboard and ear; the sheet decides where each part stands. */
function Card({ mostMembers, children, ...props }: CardProps) {
  const { project, position } = props;
  // The remainder starts the palette again at its end: with six entries, position 7 would take
  // entry 1. As the place decides and not the project, a project may change its picture when the
  // order changes. The position must be a whole number from 0 up.
  const { Icon, hue } = projectCardPalette[position % projectCardPalette.length]!; // always within
  // React writes a false data attribute out as the text "false", so `|| undefined` is needed to
  // leave data-live off altogether.
  return (
    <li className="Panel ProjectCard" data-live={isProjectInMeeting(project) || undefined}>
      <span className="IconTile ProjectCard-icon" data-size="large" data-hue={hue}>
        <Icon size={20} aria-hidden />
      </span>
      <Name {...props} />
      <Pills {...props} />
      {children}
      <Facts {...props} />
      <ProjectCardMembers {...props} most={mostMembers} />
    </li>
  );
}

function Name({ project, language }: ProjectCardProps) {
  return (
    <div className="ProjectCard-titles">
      {/* Stretched over the whole card; what can be pressed besides lies above it. */}
      <Link
        className="ProjectCard-name Truncate Stretched"
        to={projectDetailHref(project.id)}
        title={project.name}
      >
        {project.name}
      </Link>
      <p className="ProjectCard-category">
        {categoryLabels[language][normalizeProjectCategory(project.workspace_category)]}
      </p>
    </div>
  );
}

/**
 * A running meeting takes the place of the status pill, so the two are not seen together.
 */
function Pills({ project, language, open }: ProjectCardProps) {
  const status = normalizeProjectStatus(project.status);
  // The text is built before the count is looked at; the button that uses it is drawn only for a
  // count above 0, so a missing count isn't shown.
  const subprojects = `${project.subproject_count} ${projectsHomeTexts[language].subprojectsLabel}`;
  return (
    <div className="ProjectCard-pills">
      {(project.subproject_count ?? 0) > 0 && (
        <button
          type="button"
          className="ProjectCard-subprojects"
          title={subprojects}
          aria-label={subprojects}
          onClick={() => open(projectDetailHref(project.id, { tab: 'subprojects' }))}
        >
          <Pill>{subprojects}</Pill>
        </button>
      )}
      {isProjectInMeeting(project) ? (
        <Pill hue="green" dot>
          {inMeetingLabel[language]}
        </Pill>
      ) : (
        <Pill hue={projectStatusTone(status)}>{statusLabels[language][status]}</Pill>
      )}
    </div>
  );
}

function Facts({ project, language }: ProjectCardProps) {
  const texts = projectsHomeTexts[language];
  // Without an update date the creation date stands in, under the same label.
  const updated = formatShortDate(project.updated_at ?? project.created_at, language);
  return (
    <p className="ProjectCard-facts">
      <span>
        <Calendar size={14} aria-hidden />
        <span>{`${projectMeetingCount(project)} ${texts.meetingsLabel}`}</span>
      </span>
      <span>
        <Clock size={14} aria-hidden />
        <span>{`${texts.updatedLabel} ${updated}`}</span>
      </span>
    </p>
  );
}
