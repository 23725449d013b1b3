/** The day in UTC, which is the same for everybody on the project. */
export const utcDayStamp = (now: Date): string =>
  now.toISOString().slice(0, 10).replaceAll('-', '');

const defaultName = (projectName: string, kind: string, now: Date) =>
  `${projectName.trim() || 'project'}_${kind}_${utcDayStamp(now)}`;

export const defaultPresentationName = (projectName: string, now = new Date()): string =>
  defaultName(projectName, 'presentation', now);

export const defaultDesignName = (projectName: string, now = new Date()): string =>
  defaultName(projectName, 'design', now);
