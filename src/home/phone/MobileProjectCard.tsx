/*
 * Draws one project as a card on the phone: icon, name linked to the detail page, status, member
 * count and meeting count. The values are derived from the project on each render, with fallbacks
 * for fields that the server left out. A running meeting changes both the attribute on the card
 * and the sign at its end.
 */
import { memo } from 'react';
import { Link } from 'react-router';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { projectDetailHref } from '../../foundation/navigation/routes';
import { categoryIconTone } from '../../foundation/projects/projectPictures';
import { type ProjectStatus, projectStatusDotHue } from '../../foundation/projects/projectStatuses';
import type { Project } from '../../foundation/records/project';
import { AudioLines, Calendar, ChevronRight, User } from '../../foundation/widgets/icons';
import { inMeetingLabel } from '../inMeetingLabel';
import { isProjectInMeeting, projectMeetingCount } from '../shownProjects';
import { mobileProjectsTexts } from './mobileProjects.texts';

export type StatusLabels = Record<ProjectStatus, string>;

type MobileProjectCardProps = {
  project: Project;
  language: UiLanguage;
  statusLabels: StatusLabels;
};

/** Words that this app does not know are shown as sent. */
const statusText = (status: string, labels: Partial<Record<string, string>>) =>
  labels[status] ?? status.replaceAll('_', ' ');

/**
 * With memo, a card is drawn again only when the project, language or labels are a different value
 * or object, so callers should hand on the same labels object instead of building one for each
 * render.
 */
export const MobileProjectCard = memo(function MobileProjectCard({
  project,
  language,
  statusLabels,
}: MobileProjectCardProps) {
  const texts = mobileProjectsTexts[language];
  const isLive = isProjectInMeeting(project);
  // An empty status counts as planning too, hence || and not ??. An unknown one is kept: "on_ice"
  // has no label and is shown as "on ice".
  const status = project.status || 'planning';
  // A project without a member list shows "0 members"; only exactly 1 takes the singular word.
  const members = project.members?.length ?? 0;
  const { Icon, hue } = categoryIconTone(project.workspace_category);
  // When no meeting runs, data-live is undefined and not false, because React would write false
  // out as data-live="false" and a selector for the bare attribute would still match. The wave
  // replaces the arrow and carries hidden text for screen readers, since the icon itself is hidden
  // from them.
  return (
    <li className="Panel MobileProjectCard" data-live={isLive || undefined}>
      <span className="IconTile MobileProjectCard-icon" data-hue={hue}>
        <Icon size={22} aria-hidden />
      </span>
      <div className="MobileProjectCard-lines">
        <Link className="MobileProjectCard-name Stretched" to={projectDetailHref(project.id)}>
          {project.name}
        </Link>
        <p className="MobileProjectCard-facts">
          <span data-hue={projectStatusDotHue(status)}>
            <span className="MobileProjectCard-dot" />
            <span>{statusText(status, statusLabels)}</span>
          </span>
          <span>
            <User size={14} aria-hidden />
            <span>{`${members} ${members === 1 ? texts.memberSingular : texts.memberPlural}`}</span>
          </span>
        </p>
        <p className="MobileProjectCard-facts">
          <span>
            <Calendar size={14} aria-hidden />
            <span>{`${projectMeetingCount(project)} ${texts.meetings}`}</span>
          </span>
        </p>
      </div>
      {isLive ? (
        <span className="MobileProjectCard-wave">
          <AudioLines size={22} aria-hidden />
          <span className="VisuallyHidden">{inMeetingLabel[language]}</span>
        </span>
      ) : (
        <ChevronRight size={18} aria-hidden />
      )}
    </li>
  );
});
