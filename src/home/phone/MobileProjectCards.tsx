/*
 * Joins the shared project list to the phone's card: language and labels go to each card, and the
 * remaining props pass straight through to ProjectCards.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Project } from '../../foundation/records/project';
import { ProjectCards } from '../ProjectCards';
import { MobileProjectCard, type StatusLabels } from './MobileProjectCard';

type MobileProjectCardsProps = {
  projects: readonly Project[];
  language: UiLanguage;
  statusLabels: StatusLabels;
  /**
   * Differs from one view of the list to the next: the tab with the search, or the search alone.
   */
  view: unknown;
  above?: number;
};

export function MobileProjectCards({ language, statusLabels, ...list }: MobileProjectCardsProps) {
  return (
    <ProjectCards className="MobileProjectCards" {...list}>
      {(project, position) => (
        <MobileProjectCard
          key={position}
          project={project}
          language={language}
          statusLabels={statusLabels}
        />
      )}
    </ProjectCards>
  );
}
