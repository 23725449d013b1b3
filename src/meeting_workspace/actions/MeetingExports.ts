/*
 * Puts a meeting's summary on the clipboard, straight from the loaded record, and saves its
 * transcript as a text file after a request under the record's path. Failures of both go to the
 * desk's shared action error, which a new attempt clears first. The two stores tell the screen how
 * each job stands, and `dispose` stops the copier.
 */
import { apiClient } from '../../foundation/api/apiClient';
import { slowLimits } from '../../foundation/api/timeLimits';
import { saveBlob } from '../../foundation/phone/saveBlob';
import { Store } from '../../foundation/stores/Store';
import { truncateToLength } from '../../foundation/widgets/fields/textLength';
import { createCopier } from '../../foundation/widgets/useCopied';
import type { ActionError } from '../desk/ActionError';
import type { DeskContext } from '../desk/DeskContext';
import type { MeetingRecord } from '../desk/MeetingRecord';

export const copiedShownMs = 1600;

const copyFailed = {
  en: 'Could not copy the meeting summary.',
  ja: '要約をコピーできませんでした。',
  vi: 'Không thể copy nội dung tóm tắt.',
};

const longestName = 80;

/** A file name with the date, without characters of the meeting's name that some systems refuse. */
export function transcriptFileName(name: string | undefined, now: Date): string {
  // `Q1: plan` becomes `Q1__plan`: the colon turns into one underscore, the space after it into
  // another.
  const words = (name || 'meeting')
    .trim()
    .replace(/[\\/:*?"<>|]+/g, '_')
    .replace(/\s+/g, '_');
  // A name of blanks alone gets past the first fallback and is trimmed to nothing, so a second one
  // is needed.
  const start = truncateToLength(words, '', longestName) || 'meeting';
  // The first ten characters of the ISO string are the date in UTC, which can differ from the
  // user's own around midnight.
  return `${start}_${now.toISOString().slice(0, 10)}.txt`;
}

/** Copies a meeting's summary and downloads its transcript. */
export class MeetingExports {
  /** True for a moment after the summary was copied. */
  readonly isSummaryCopied = new Store(false);
  readonly isDownloading = new Store(false);
  readonly #record: MeetingRecord;
  readonly #actionError: ActionError;
  readonly #copier = createCopier((id) => this.isSummaryCopied.set(id !== null), copiedShownMs);

  constructor({ record, actionError }: DeskContext) {
    this.#record = record;
    this.#actionError = actionError;
  }

  readonly copyMeetingSummary = async (): Promise<void> => {
    const summary = this.#record.getSnapshot()?.meeting_summary;
    if (!summary) return;
    this.#actionError.clear();
    if (!(await this.#copier.copy(summary, 'summary'))) this.#actionError.set(copyFailed);
  };

  readonly downloadTranscript = async (): Promise<void> => {
    const recording = this.#record.getSnapshot();
    // A second press during a download does nothing. The file is named after the record as it was
    // at the press.
    if (!recording || this.isDownloading.getSnapshot()) return;
    this.isDownloading.set(true);
    await this.#actionError.watch(async () => {
      const path = `${this.#record.path}/transcript-text`;
      const params = { include_notes: true };
      const { data } = await apiClient.get<{ text?: string }>(path, { ...slowLimits, params });
      const file = new Blob([data.text ?? ''], { type: 'text/plain;charset=utf-8' });
      await saveBlob(file, transcriptFileName(recording.name, new Date()));
    }, 'Could not download transcript.');
    // Reached after a failure too, because `watch` catches what the action throws; otherwise the
    // button would stay busy.
    this.isDownloading.set(false);
  };

  readonly dispose = (): void => this.#copier.stop();
}
