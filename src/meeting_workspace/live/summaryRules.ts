import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { TranscriptSegment } from '../../foundation/records/transcript';

/** Counts what was said since the summary, which covers all pieces up to `coveredSequence`. */
export function countNewTranscriptSegments(
  rows: readonly TranscriptSegment[],
  coveredSequence: number | null | undefined,
): number {
  const covered = Number.isInteger(coveredSequence) ? coveredSequence! + 1 : 0;
  const said = rows.filter((row) => row.is_final !== false && row.text.trim());
  return Math.max(0, said.length - covered);
}

/** The code of the language that a summary is written in. */
export function summaryLanguageCode(choice: string, uiLanguage: UiLanguage): string {
  const code = choice.trim().toLowerCase();
  return !code || code === 'ui' || code === 'auto' ? uiLanguage : code.split('-')[0]!;
}

const betweenTriesMs = 55_000;
export const retryAfterMs = 12_000;

/** When the server was last asked for an automatic summary, and when it may be asked again. */
type SummarySchedule = { triedAtMs: number; triedCount: number; notBeforeMs: number };

export const neverTried: SummarySchedule = { triedAtMs: 0, triedCount: 0, notBeforeMs: 0 };

/**
 * Whether another try may begin: after a wait, or at once when something was said since the last
 * one.
 */
export const mayTry = (
  { triedCount, notBeforeMs }: SummarySchedule,
  { nowMs, newCount }: { nowMs: number; newCount: number },
): boolean => nowMs >= notBeforeMs || newCount > triedCount;

export const beginTry = (nowMs: number, newCount: number): SummarySchedule => ({
  triedAtMs: nowMs,
  triedCount: newCount,
  notBeforeMs: nowMs + betweenTriesMs,
});

/** The server has answered without a new summary, and is asked again soon. */
export const tryAgainSoon = (schedule: SummarySchedule): SummarySchedule => ({
  ...schedule,
  notBeforeMs: schedule.triedAtMs + retryAfterMs,
});
