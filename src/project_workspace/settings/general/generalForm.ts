import type { Project } from '../../../foundation/records/project';
import { normalizeProjectCategory } from '../../../foundation/projects/projectCategories';

export type GeneralSettingsForm = {
  name: string;
  description: string;
  /** As they are stored: a word that this version doesn't know stays until another is chosen. */
  workspace_category: string;
  status: string;
  /** "yyyy-mm-dd", or empty without one. */
  deadline_at: string;
};

/** What is sent: every field of the form, save a description where there never was one. */
type GeneralFields = Pick<Project, 'description'> &
  Required<Pick<Project, Exclude<keyof GeneralSettingsForm, 'description'>>>;

/** In UTF-16 units, as text boxes count. */
export const longestDescription = 1000;

/** Older words become today's; one that says nothing to this version is kept. */
function keptCategory(stored: string | null | undefined): string {
  const category = normalizeProjectCategory(stored);
  return category === 'other' && stored ? stored : category;
}

export const readGeneralSettings = (project: Project): GeneralSettingsForm => ({
  name: project.name,
  description: project.description ?? '',
  workspace_category: keptCategory(project.workspace_category),
  status: project.status || 'planning',
  deadline_at: project.deadline_at?.slice(0, 10) ?? '',
});

/** The fields to save: what the user changed over what the project holds now. */
export function generalFields(
  current: Project,
  edits: Partial<GeneralSettingsForm>,
): GeneralFields {
  const form = { ...readGeneralSettings(current), ...edits };
  const description = form.description.trim();
  return {
    name: form.name.trim(),
    // An empty one is sent only to take away what is there.
    ...((description || current.description) && { description }),
    workspace_category: form.workspace_category,
    status: form.status,
    deadline_at: form.deadline_at ? `${form.deadline_at}T00:00:00Z` : null,
  };
}
