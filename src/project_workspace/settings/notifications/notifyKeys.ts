import type { NotifyEntry } from '../../../foundation/records/project';

/** What a project can tell its members about, in the order of the settings. */
export const notifyKeys = [
  'member',
  'document',
  'meeting',
  'summary',
  'design',
  'schedule',
  'settings',
  'contribution',
  'project_delete',
] as const;

export type ProjectNotifyKey = (typeof notifyKeys)[number];

type NotifyConfig = Record<ProjectNotifyKey, boolean>;

/** Everything on. */
export const defaultNotifyConfig = (): NotifyConfig => readNotifyConfig([]);

/** The stored list as switches: on unless an entry says no. */
export function readNotifyConfig(entries: readonly NotifyEntry[] | null | undefined): NotifyConfig {
  // Later entries win, as when each is set in turn.
  const values = new Map((entries ?? []).map(({ key, value }) => [key, value !== false]));
  const switches = notifyKeys.map((key) => [key, values.get(key) ?? true] as const);
  return Object.fromEntries(switches) as NotifyConfig;
}

/** The stored list with the changes to its switches. What other clients keep in it stays. */
export function notifyEntries(
  stored: readonly NotifyEntry[] | null | undefined,
  edits: Partial<NotifyConfig>,
): NotifyEntry[] {
  const config = { ...readNotifyConfig(stored), ...edits };
  const others = (stored ?? []).filter(({ key }) => !(key in config));
  return [...notifyKeys.map((key) => ({ key, value: config[key] })), ...others];
}
