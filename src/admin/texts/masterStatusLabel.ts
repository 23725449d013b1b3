import type { MasterTexts } from './masterTexts';

/** What a state is called; one without a name of its own is shown in its plain words. */
export function masterStatusLabel(
  status: string | null | undefined,
  statuses: MasterTexts['statuses'],
): string {
  if (!status) return statuses.unknown;
  const labels: Record<string, string> = statuses;
  return Object.hasOwn(labels, status) ? labels[status]! : status.replaceAll('_', ' ');
}
