/*
 * Builds default names for presentations and designs from the project's name, the kind and the UTC
 * day.
 */
import { utcDayStamp } from '../../foundation/format/utcDayStamp';

/**
 * Trimmed before the fallback, so a name of spaces only becomes 'project' as well, as in
 * 'project_design_' and the day.
 */
const defaultName = (projectName: string, kind: string, now: Date) =>
  `${projectName.trim() || 'project'}_${kind}_${utcDayStamp(now)}`;

export const defaultPresentationName = (projectName: string, now = new Date()): string =>
  defaultName(projectName, 'presentation', now);

export const defaultDesignName = (projectName: string, now = new Date()): string =>
  defaultName(projectName, 'design', now);
