import { apiClient } from '../../foundation/api/apiClient';
import { writingLimits } from '../../foundation/api/timeLimits';
import { parseServerTime } from '../../foundation/format/dates';
import { derive, type Readable, Store, watch } from '../../foundation/stores/Store';
import { isAutoSummaryDue, segmentsForSummary } from '../../meeting_capture/setup/meetingContext';
import type { DeskContext } from '../desk/DeskContext';
import type { MeetingRows } from '../transcript/meetingRows';
import type { MeetingSettings } from './MeetingSettings';
import {
  beginTry,
  countNewTranscriptSegments,
  mayTry,
  neverTried,
  retryAfterMs,
  summaryLanguageCode,
  tryAgainSoon,
} from './summaryRules';

type SummaryParts = DeskContext & { rows: MeetingRows; settings: MeetingSettings };

type SummaryAnswer = {
  text?: string | null;
  language?: string | null;
  cursor_sequence?: number | null;
  updated_at?: string | null;
  generated?: boolean;
};

const checkEveryMs = 60_000;

/** Has a meeting summed up: by itself while it runs, and whenever its owner asks. */
export class MeetingSummaries {
  readonly isGenerating = new Store(false);
  /** Pieces of transcript that the summary doesn't cover yet. */
  readonly newCount: Readable<number>;
  /** Whether the owner can ask for a new summary now. */
  readonly canGenerate: Readable<boolean>;
  /** Whether the summary is to keep itself fresh. */
  readonly isAutomatic: Readable<boolean>;
  readonly canSwitch: Readable<boolean>;
  /** The switch was set, and the server has not answered yet. */
  readonly isSwitching: Readable<boolean>;
  readonly #parts: SummaryParts;
  /** The switch as the user has just set it; null when the record knows. */
  readonly #switched = new Store<boolean | null>(null);
  /** The last summary's date, and how far the server's clock was then ahead of this device's steady one. */
  #dated: { writtenAt: string | null | undefined; aheadMs: number } | null = null;
  #schedule = neverTried;
  #cancelRetry = () => {};
  #latest: Promise<void> | undefined;

  constructor(parts: SummaryParts) {
    const { record, facts, rows } = parts;
    const isAllowed = derive(
      [facts, this.isGenerating],
      ({ isOwner, isFileMeeting }, isGenerating) => isOwner && !isFileMeeting && !isGenerating,
    );
    this.#parts = parts;
    this.newCount = derive(
      [rows.timeline, derive([record], (held) => held?.meeting_summary_cursor_sequence)],
      countNewTranscriptSegments,
    );
    this.canGenerate = derive([isAllowed, this.newCount], (may, count) => may && count > 0);
    this.isAutomatic = derive(
      [record, this.#switched],
      (held, switched) => switched ?? held?.auto_summary_enabled !== false,
    );
    this.isSwitching = derive([this.#switched], (sent) => sent !== null);
    this.canSwitch = derive([isAllowed, this.isSwitching], (may, isSent) => may && !isSent);
  }

  /** Begins; the returned function ends it. */
  readonly open = (): (() => void) => {
    const { clock, record, elapsedSeconds, facts } = this.#parts;
    const reasons = [record, elapsedSeconds, facts, this.newCount, this.isGenerating] as const;
    const ends = [
      watch(
        derive(reasons, () => ({})),
        this.#keepFresh,
      ),
      clock.every(checkEveryMs, this.#keepFresh),
    ];
    return () => {
      for (const end of ends) end();
      this.#cancelRetry();
    };
  };

  readonly #keepFresh = (): void => {
    const { record, facts, elapsedSeconds, clock } = this.#parts;
    const recording = record.getSnapshot();
    if (!recording) return;
    const { isOwner, isSessionLive } = facts.getSnapshot();
    const newCount = this.newCount.getSnapshot();
    const nowMs = clock.monotonicMs();
    const isDue = isAutoSummaryDue({
      isOwner,
      isLiveRecording: isSessionLive,
      autoSummaryEnabled: this.isAutomatic.getSnapshot(),
      elapsedSeconds: elapsedSeconds.getSnapshot(),
      lastSummaryAt: recording.last_summary_at,
      newTranscriptCount: newCount,
      nowMs: this.#serverTimeMs(recording.last_summary_at),
    });
    if (!isDue || !this.canGenerate.getSnapshot()) return;
    if (!mayTry(this.#schedule, { nowMs, newCount })) return;
    this.#schedule = beginTry(nowMs, newCount);
    this.#latest = this.#generate({ isAutomatic: true });
  };

  /**
   * The server's time. The device's date may be years off, so it counts only for a summary from
   * before this screen was opened.
   */
  #serverTimeMs(writtenAt: string | null | undefined): number {
    const steadyMs = this.#parts.clock.monotonicMs();
    if (!this.#dated || this.#dated.writtenAt !== writtenAt) {
      const writtenMs = parseServerTime(writtenAt)?.getTime() ?? 0;
      const serverMs = this.#dated ? writtenMs : Math.max(writtenMs, Date.now());
      this.#dated = { writtenAt, aheadMs: serverMs - steadyMs };
    }
    return this.#dated.aheadMs + steadyMs;
  }

  /** For the user's press on the button. */
  readonly generateMeetingSummary = async (): Promise<void> => {
    if (!this.canGenerate.getSnapshot()) return;
    this.#parts.actionError.clear();
    this.#latest = this.#generate({ isAutomatic: false });
    await this.#latest;
  };

  /**
   * Sums a meeting up at its end, whatever the switch says. Undefined when there is nothing to wait
   * for.
   */
  readonly sumUp = (): Promise<void> | undefined => {
    if (this.isGenerating.getSnapshot()) return this.#latest;
    const isWorthIt = this.newCount.getSnapshot() >= segmentsForSummary;
    return isWorthIt ? this.generateMeetingSummary() : undefined;
  };

  /** Waits for a summary that the meeting's former screen has asked for, and reads it. */
  readonly awaitSummary = async (summary: Promise<void>): Promise<void> => {
    this.isGenerating.set(true);
    await summary;
    await this.#parts.record.load({ background: true }).catch(() => undefined);
    this.isGenerating.set(false);
  };

  async #generate({ isAutomatic }: { isAutomatic: boolean }): Promise<void> {
    const { record, actionError, settings, language } = this.#parts;
    const { summaryLanguage } = settings.form.getSnapshot();
    const code = summaryLanguageCode(summaryLanguage, language.getSnapshot());
    this.isGenerating.set(true);
    try {
      const params = { language: code, manual: isAutomatic ? undefined : true };
      const path = `${record.path}/summary/generate`;
      const { data } = await apiClient.post<SummaryAnswer>(path, undefined, {
        ...writingLimits,
        params,
      });
      if (isAutomatic) this.#plan(data);
      this.#take(data, code);
    } catch (error) {
      actionError.tell(error, 'Could not generate meeting summary.');
    }
    this.isGenerating.set(false);
  }

  #plan({ generated }: SummaryAnswer) {
    this.#cancelRetry();
    if (generated) return;
    this.#schedule = tryAgainSoon(this.#schedule);
    this.#cancelRetry = this.#parts.clock.after(retryAfterMs, this.#keepFresh);
  }

  #take(answer: SummaryAnswer, code: string) {
    const { record, facts, commands } = this.#parts;
    const recording = record.getSnapshot();
    // The server had nothing to add: what is there stays, here and for everybody in the room.
    if (!recording || !(answer.generated || answer.text)) return;
    const { text, language, cursor_sequence: cursor, updated_at: updatedAt } = answer;
    const update = { text: text ?? '', language: language || code, updated_at: updatedAt ?? null };
    record.take({
      ...recording,
      meeting_summary: update.text,
      meeting_summary_language: update.language,
      meeting_summary_cursor_sequence: cursor ?? recording.meeting_summary_cursor_sequence,
      last_summary_at: updatedAt ?? recording.last_summary_at ?? null,
    });
    const isNews = update.text !== recording.meeting_summary;
    if (!isNews || !facts.getSnapshot().isSessionLive) return;
    commands.sendMeetingRoomCommand({ type: 'summary_updated', ...update });
  }

  readonly setAutoSummaryEnabled = async (isOn: boolean): Promise<void> => {
    const { record, actionError } = this.#parts;
    if (!this.canSwitch.getSnapshot()) return;
    this.#switched.set(isOn);
    await actionError.watch(
      () => record.change('audio-settings', () => ({ auto_summary_enabled: isOn })),
      'Could not update automatic summary settings.',
    );
    this.#switched.set(null);
  };
}
