/*
 * Draws one subproject as a card that links to its workspace, and the grey placeholder cards shown
 * while the list loads. Status and category are normalized before they choose a colour or a label,
 * and missing values get a stand-by: a text for the description, 0 for the members. The language
 * comes from the workspace context, so the card needs nothing but its record.
 */
import { useId } from 'react';
import { Link } from 'react-router';
import { formatShortDate } from '../../foundation/format/dates';
import { projectDetailHref } from '../../foundation/navigation/routes';
import {
  categoryLabels,
  normalizeProjectCategory,
} from '../../foundation/projects/projectCategories';
import {
  normalizeProjectStatus,
  projectStatusLabel,
  projectStatusTone,
} from '../../foundation/projects/projectStatuses';
import type { Project } from '../../foundation/records/project';
import { ArrowRight } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { useWorkspace } from '../page/workspaceContext';
import { subprojectTexts } from './subprojects.texts';

export function SubprojectCard({ subproject }: { subproject: Project }) {
  const { language } = useWorkspace();
  const texts = subprojectTexts[language];
  const status = normalizeProjectStatus(subproject.status);
  // The label is taken from the raw status and the tone from the normalized one. A missing or
  // empty status is labelled as 'planning', and if no label comes back the pill is left out.
  const label = projectStatusLabel(subproject.status || 'planning', language);
  const category = normalizeProjectCategory(subproject.workspace_category);
  // Gives each card a prefix of its own, so that ids don't collide in a long list. The link is
  // labelled by its own text and then by the name, which tells a screen reader which project it
  // opens.
  const id = useId();
  return (
    <li className="SubprojectCard">
      <h3 className="SubprojectCard-name Clamp" id={`${id}-name`}>
        {subproject.name}
      </h3>
      <p className="SubprojectCard-description Clamp">
        {subproject.description || texts.emptyDescription}
      </p>
      <p className="SubprojectCard-pills">
        {label && <Pill hue={projectStatusTone(status)}>{label}</Pill>}
        <Pill>{categoryLabels[language][category]}</Pill>
        <Pill>
          {subproject.members?.length ?? 0} {texts.memberCount}
        </Pill>
      </p>
      <div className="SubprojectCard-footer">
        <span>
          {texts.updated} {formatShortDate(subproject.updated_at, language)}
        </span>
        {/* Stretched over the whole card. */}
        <Link
          id={`${id}-link`}
          className="SubprojectCard-link Stretched"
          aria-labelledby={`${id}-link ${id}-name`}
          to={projectDetailHref(subproject.id, { tab: 'meetings' })}
        >
          {texts.open}
          <ArrowRight size={16} aria-hidden />
        </Link>
      </div>
    </li>
  );
}

/**
 * Outside the component, so that each placeholder and each render gets the same array.
 */
const bars = ['60%', '100%', '80%', '45%'];

/** Grey cards in the place of those that are on their way. */
export function SubprojectCardSkeleton() {
  return (
    <div className="ProjectSubprojectsTab-cards">
      {[1, 2, 3].map((card) => (
        <div key={card} className="SubprojectCard">
          <Skeleton bars={bars} />
        </div>
      ))}
    </div>
  );
}
