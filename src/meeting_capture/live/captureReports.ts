import type { CaptureTraceBatch } from '../diagnostics/captureTrace';
import type { ClientMetadata } from '../diagnostics/clientMetadata';
import type { AudioInputSnapshot } from '../diagnostics/describeAudioInput';

/** What the server is told about each attempt to capture, apart from the meeting itself. */
export type CaptureSessionReport = {
  attempt_id: string;
  resumed: boolean;
  client: ClientMetadata;
  audio?: AudioInputSnapshot;
  live_session_id: string | null;
  result?: 'started' | 'disconnected' | 'error';
  error_code?: number;
  disconnect?: {
    close_code: number;
    was_clean: boolean;
    visibility: string;
    online: boolean;
    buffered_bytes: number;
  };
};

export type CaptureReporting = {
  reportSession: (recordingId: string, report: CaptureSessionReport) => Promise<unknown>;
  reportTrace: (recordingId: string, batch: CaptureTraceBatch) => Promise<unknown>;
};

type Outcome = Pick<CaptureSessionReport, 'result' | 'error_code' | 'disconnect' | 'audio'>;

type CaptureReportsOptions = {
  reporting: CaptureReporting;
  newId: () => string;
  client: Promise<ClientMetadata>;
  /** The meeting as it is known at the moment of a report. */
  meeting: () => { recordingId: string | null; liveSessionId: string | null };
};

/**
 * Reports of one start and the reconnects that follow it. Nobody waits for a report, and one that
 * fails is dropped.
 */
export class CaptureReports {
  readonly #options: CaptureReportsOptions;
  #attemptId: string;
  #isResumed: boolean;
  #audio: AudioInputSnapshot | undefined;

  constructor(options: CaptureReportsOptions, { resumed }: { resumed: boolean }) {
    this.#options = options;
    this.#attemptId = options.newId();
    this.#isResumed = resumed;
  }

  /** The meeting goes on over another connection. */
  beginNextAttempt(): void {
    this.#attemptId = this.#options.newId();
    this.#isResumed = true;
  }

  describeInput(audio: AudioInputSnapshot): void {
    this.#audio = audio;
  }

  send({ audio = this.#audio, ...outcome }: Outcome = {}): void {
    const { recordingId, liveSessionId } = this.#options.meeting();
    if (!recordingId) return;
    this.#audio = audio;
    const known = {
      attempt_id: this.#attemptId,
      resumed: this.#isResumed,
      live_session_id: liveSessionId,
      ...(audio && { audio }),
      ...outcome,
    };
    void this.#options.client
      .then((client) => this.#options.reporting.reportSession(recordingId, { ...known, client }))
      .catch(() => {});
  }
}
