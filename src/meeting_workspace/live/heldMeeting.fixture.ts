import { expect, vi } from 'vitest';
import type { fakeBackend } from '../../../tests/fakeBackend';
import type { Recording } from '../../foundation/records/recording';
import { liveSession } from '../../meeting_capture/liveSession.fixture';
import { fakeMeeting } from '../desk/fakeMeeting.fixture';
import type { MeetingDeskOptions } from '../desk/MeetingDesk';
import type { MeetingDeskHandlers } from '../desk/MeetingDeskHandlers';

type HeldMeetingOptions = Partial<MeetingDeskOptions> & {
  fields?: Partial<Recording>;
  handlers?: MeetingDeskHandlers;
  /** How many pieces of transcript the server has stored. */
  stored?: number;
};

type BeginOptions = HeldMeetingOptions & { isHeard?: boolean; ready?: object };

/** The browser's locks, as far as tabs tell each other of meetings with them. */
function fakeTabs() {
  let letGo: (() => void) | null = null;
  const tabs = {
    isHeldInAnother: false,
    isHeldHere: false,
    /** Another tab takes the meeting over. */
    takeOver: () => letGo?.(),
    locks: {
      request: (_name: string, how: LockOptions, hold: (lock: object | null) => unknown) => {
        const isFree = how.steal || !tabs.isHeldInAnother;
        tabs.isHeldHere = isFree;
        return Promise.race([
          Promise.resolve(hold(isFree ? {} : null)).then(() => (tabs.isHeldHere = false)),
          new Promise((_resolve, reject) => {
            letGo = () => reject(new DOMException('', 'AbortError'));
          }),
        ]);
      },
    },
  };
  return tabs;
}

/** Ana's running meeting on a fake backend and a fake speech server, with one clock for all of it. */
export function heldMeeting(backend: ReturnType<typeof fakeBackend>) {
  const meeting = fakeMeeting(backend, 0);
  const inputs = ['desk', 'usb'].map((deviceId) => ({
    kind: 'audioinput',
    deviceId,
    label: `${deviceId} microphone`,
  }));
  const track = { readyState: 'live', getSettings: () => ({}), stop: () => {} };
  const live = liveSession({}, meeting.clock);
  const tabs = fakeTabs();
  Object.assign(window, { location: { href: 'https://app.example' } });
  vi.stubGlobal('navigator', {
    onLine: true,
    locks: tabs.locks,
    // Without this, requests would take the test for a browser and look for its cookies.
    product: 'NS',
    mediaDevices: {
      enumerateDevices: async () => inputs,
      getUserMedia: async () => ({ getTracks: () => [track], getAudioTracks: () => [track] }),
    },
  });

  async function open({ fields, handlers = {}, stored = 0, ...options }: HeldMeetingOptions = {}) {
    meeting.recording = { ...meeting.recording, status: 'uploading', ...fields };
    meeting.segments = meeting.makeSegments(stored);
    return meeting.open({ createSession: () => live.session, ...options }, handlers);
  }

  return {
    ...live,
    meeting,
    tabs,
    clock: meeting.clock,
    open,
    /** Opens the meeting's screen, which takes the meeting up again by itself. */
    async begin({ isHeard = true, ready = {}, ...options }: BeginOptions = {}) {
      const desk = await open(options);
      await vi.waitFor(() => expect(live.lines).toHaveLength(1));
      live.line().accept({ recording_id: 'm', ...ready });
      await vi.waitFor(() => expect(desk.live.getSnapshot().state).toBe('recording'));
      // A microphone that stays silent would end the meeting.
      if (isHeard) live.speak(960);
      return desk;
    },
    /** Has the server tell of `count` sentences, from number `first` on. */
    say(count: number, first = 0) {
      for (const { text, start, end, speaker, sequence } of meeting.makeSegments(first + count)) {
        const id = `segment-${sequence + 1}`;
        if (sequence >= first) live.line().say({ type: 'segment', id, text, start, end, speaker });
      }
    },
    /** Messages of one kind that the server has got. */
    received: (type: string) => live.line().messages.filter((message) => message.type === type),
  };
}
