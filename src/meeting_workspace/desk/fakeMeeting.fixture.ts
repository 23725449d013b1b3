import type { MeetingNote } from '../../foundation/records/meeting';
import type { Recording } from '../../foundation/records/recording';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { fakeBackend, SeenRequest } from '../../../tests/fakeBackend';
import type { MeetingDeskOptions } from './MeetingDesk';
import type { MeetingDeskHandlers } from './MeetingDeskHandlers';

type Reply = Exclude<Awaited<ReturnType<ReturnType<typeof fakeBackend>['reply']>>, 'drop'>;

const segment = (sequence: number): TranscriptSegment => ({
  id: `s${sequence}`,
  sequence,
  recording_id: 'm',
  project_id: 'p',
  speaker: `Speaker ${(sequence % 2) + 1}`,
  start: sequence * 10,
  end: sequence * 10 + 8,
  text: `Sentence ${sequence}`,
});

const makeSegments = (count: number) =>
  Array.from({ length: count }, (_none, sequence) => segment(sequence));

/** A clock that stands still until the test lets time pass. */
export function stoppedClock() {
  let now = 0;
  let timers: { at: number; everyMs: number; run: () => void }[] = [];
  const start = (delayMs: number, run: () => void, everyMs = Infinity) => {
    const timer = { at: now + delayMs, everyMs, run };
    timers.push(timer);
    return () => {
      timers = timers.filter((other) => other !== timer);
    };
  };
  return {
    monotonicMs: () => now,
    after: (delayMs: number, run: () => void) => start(delayMs, run),
    every: (intervalMs: number, run: () => void) => start(intervalMs, run, intervalMs),
    pass(ms: number) {
      now += ms;
      for (const timer of timers.filter(({ at }) => at <= now)) {
        timer.at += timer.everyMs;
        timer.run();
      }
    },
  };
}

/** A meeting on the fake backend, whose answers can be held back, changed and refused. */
export function fakeMeeting(backend: ReturnType<typeof fakeBackend>, segmentCount = 120) {
  const held: { pattern: RegExp; times: number; release: Promise<void> }[] = [];
  const clock = stoppedClock();
  const meeting = {
    clock,
    recording: {
      id: 'm',
      project_id: 'p',
      name: 'Weekly sync',
      status: 'done',
      created_by: 'ana',
      created_at: '2024-03-05T14:00:00Z',
      duration_seconds: 65,
      live_provider: 'soniox',
      transcript_count: segmentCount,
      speaker_labels: {},
    } as Recording,
    segments: makeSegments(segmentCount),
    makeSegments,
    notes: [] as MeetingNote[],
    /** The answer to a request for a new summary. */
    summary: { text: '', generated: false } as object,
    /** Requests that are answered 403, by method and path. */
    refused: null as RegExp | null,
    /** Holds back the answers to the next `times` matches until the returned function is called. */
    hold(pattern: RegExp, times = Infinity): () => void {
      let open = () => {};
      const hold = { pattern, times, release: new Promise<void>((resolve) => (open = resolve)) };
      held.push(hold);
      return () => {
        held.splice(held.indexOf(hold), 1);
        open();
      };
    },
    /** Names of the requests so far, such as "GET /notes", without the meeting's own path. */
    seen: (pattern = /./) => backend.seen.map(nameOf).filter((name) => pattern.test(name)),
    async open(options: Partial<MeetingDeskOptions> = {}, handlers: MeetingDeskHandlers = {}) {
      localStorage.setItem('velmio_access_token', 't');
      const { createMeetingDesk } = await import('./MeetingDesk');
      const { createLiveViewerFeed } = await import('../../meeting_capture/createLiveViewerFeed');
      // There is a backend, but no speech server to listen to.
      const services = {
        clock,
        openSocket: () => {
          throw new Error('No speech server.');
        },
        urls: () => [],
        storedToken: () => 't',
        refreshToken: async () => null,
      };
      const desk = createMeetingDesk({
        recordingId: 'm',
        userId: 'ana',
        order: 'newest_last',
        clock,
        createFeed: (id, listener) => createLiveViewerFeed(id, listener, services),
        initialRecording: meeting.recording,
        ...options,
      });
      desk.update(handlers);
      desk.open();
      return desk;
    },
  };

  const nameOf = ({ method, path, body }: SeenRequest) =>
    `${method} ${decodeURIComponent(path.replace('/api/v1/recordings/m', ''))} ${body}`.trim();

  const answer = ({ method, path, body }: SeenRequest): unknown => {
    const url = new URL(path, 'http://backend');
    const part = url.pathname.replace('/api/v1/recordings/m', '');
    const sent = body ? (JSON.parse(body) as Record<string, unknown>) : {};
    switch (`${method} ${part}`) {
      case 'GET ':
        return meeting.recording;
      case 'GET /transcript-segments':
        return meeting.segments;
      case 'GET /transcript-segments/page':
        return pageOf(meeting.segments, url.searchParams);
      case 'GET /transcript-segments/important':
        return meeting.segments.filter((row) => row.is_important);
      case 'GET /transcript-segments/speakers':
        return ['Speaker 1', 'Speaker 2'];
      case 'GET /notes':
        return meeting.notes;
      case 'POST /notes': {
        const note = { id: `n${meeting.notes.length}`, created_by: 'ana', ...sent } as MeetingNote;
        meeting.notes = [...meeting.notes, note];
        return note;
      }
      case 'PATCH /client-error':
        meeting.recording = { ...meeting.recording, ...sent, status: 'error' };
        return meeting.recording;
      case 'PATCH /audio-settings':
      case 'PATCH /name':
      case 'PATCH /speaker-labels':
        meeting.recording = { ...meeting.recording, ...sent };
        return meeting.recording;
      case 'GET /transcript-text':
        return { text: 'All that was said' };
      case 'POST /summary/generate':
        return meeting.summary;
      default:
        if (method === 'PATCH' && part.startsWith('/notes/')) {
          const note = meeting.notes.find(({ id }) => part.endsWith(id));
          return Object.assign(note ?? {}, sent);
        }
        if (method === 'PATCH') {
          const sequence = Number(part.split('/').at(-1));
          meeting.segments = meeting.segments.map((row) =>
            row.sequence === sequence ? { ...row, ...sent } : row,
          );
        }
        return method === 'GET' ? [] : {};
    }
  };

  backend.reply = async (request): Promise<Reply> => {
    const name = nameOf(request);
    const isRefused = meeting.refused?.test(name);
    // Built before the wait: a slow server also answers with what it read at the beginning.
    const json = isRefused ? { detail: 'You may not do this.' } : answer(request);
    await Promise.all(
      held
        .filter((hold) => hold.pattern.test(name) && hold.times-- > 0)
        .map(({ release }) => release),
    );
    return { status: isRefused ? 403 : 200, json };
  };
  return meeting;
}

function pageOf(segments: readonly TranscriptSegment[], params: URLSearchParams) {
  const found = segments.filter(
    ({ text, speaker, sequence }) =>
      text.includes(params.get('q') ?? '') &&
      speaker.includes(params.get('speaker') ?? '') &&
      sequence > Number(params.get('after_sequence') ?? -1) &&
      sequence < Number(params.get('before_sequence') ?? Infinity),
  );
  return (params.get('order') === 'asc' ? found : found.toReversed()).slice(0, 50);
}
