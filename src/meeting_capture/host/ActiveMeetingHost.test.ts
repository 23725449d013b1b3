/*
 * Follows the one hosted meeting through page changes, sign-ins and reloads, without drawing
 * anything. hostOn builds a host with a fake router and phone, moves it to a page and signs a user
 * in; the tests then act as the user or, through report, as the workspace. Most outcomes are read
 * as a pair: the meeting's recording id and whether its workspace is on screen. Hosts made within
 * one test share the stubbed sessionStorage, so a second hostOn plays the same tab after a reload.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import type { Recording } from '../../foundation/records/recording';
import type { SessionState } from '../../foundation/session/session';
import { ActiveMeetingHost } from './ActiveMeetingHost';
import { ReconnectWatch } from './ReconnectWatch';

beforeEach(() => {
  const stored = new Map<string, string>();
  vi.stubGlobal('sessionStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.unstubAllGlobals();
});

const requestFor = (id: string) => ({ projectId: 'p', resumeRecording: { id, name: 'Weekly' } });

const placeOf = (address: string) => {
  const { pathname, search } = new URL(address, 'https://velmio.example');
  return { pathname, search };
};

const signedIn = (id: string) =>
  ({ user: { id }, isLoading: false, hasExpired: false }) as SessionState;

const signedOut = { user: null, isLoading: false, hasExpired: false } as SessionState;

function hostOn(address: string, session = signedIn('ana')) {
  const findUnfinished = vi.fn<() => Promise<Recording | null>>(async () => null);
  const router = { push: vi.fn<(to: string) => void>(), replace: vi.fn<(to: string) => void>() };
  const phone = {
    isRecording: vi.fn<(id: string) => Promise<boolean>>(async () => false),
    stop: vi.fn<() => Promise<void>>(async () => {}),
    stopOthers: vi.fn<() => Promise<void>>(async () => {}),
  };
  const reconnect = new ReconnectWatch({ findUnfinished });
  let going = placeOf(address);
  // The address is read at each call, while the host learns of a page only through followPage. The
  // time between the two is the time a page takes to load.
  const host = new ActiveMeetingHost({ router, address: () => going, reconnect, phone });
  /** Moves on to another page; `meanwhile` happens while that one is still loading. */
  const go = (next: string, meanwhile = () => {}) => {
    going = placeOf(next);
    meanwhile();
    host.followPage(going);
  };
  // The page comes before the session: the first sign-in takes up a remembered meeting, and
  // compares it with the page the host knows by then.
  go(address);
  host.followSession(session);
  /** The workspace of the hosted meeting tells how its session stands. */
  const report = (state: RecordingSessionState) => {
    // Copies the current summary and changes only its state. Once the meeting is closed, this does
    // nothing.
    const { hosted, activeMeeting } = host.state.getSnapshot();
    if (hosted && activeMeeting) host.report(hosted.key, { ...activeMeeting, state });
  };
  const shown = () => {
    const { activeMeeting, workspaceVisible } = host.meeting.getSnapshot();
    return [activeMeeting?.recordingId, workspaceVisible];
  };
  return { host, router, report, shown, findUnfinished, phone, go };
}

// The tab is no part of what makes a page, so the first row stays on the page where the workspace
// was opened. Two meetings share a path but not an id, which is why "id=other" hides it.
it.each([
  ['/projects/detail?id=p&tab=documents', true],
  ['/recordings/detail?id=m', true],
  ['/recordings/detail?id=other', false],
  ['/dashboard', false],
])('on the way to %s the workspace stays in sight: %s', (address, stays) => {
  const { host, shown, go } = hostOn('/projects/detail?id=p');
  host.openMeetingWorkspace(requestFor('m'));
  go(address);
  expect(shown()).toEqual(['m', stays]);
});

it.each(['/dashboard', '/recordings/detail?id=other'])(
  'stays in sight when it is opened from its card while %s is still loading',
  (address) => {
    const { host, report, shown, go } = hostOn('/projects/detail?id=p');
    host.openMeetingWorkspace(requestFor('m'));
    report('recording');
    host.minimizeMeetingWorkspace();
    // The card is opened when the address has changed but followPage hasn't run. The new page must
    // count as the one where the workspace was expanded, or its arrival would hide the workspace
    // again.
    go(address, host.expandMeetingWorkspace);
    expect(shown()).toEqual(['m', true]);
    host.leavePage();
    // The path was remembered with the meeting, so after a reload on the same path the workspace
    // is back in sight.
    expect(hostOn(address).shown()).toEqual(['m', true]);
    go('/history');
    expect(shown()).toEqual(['m', false]);
  },
);

it('leaves the page of its meeting to the list, and hides when that is there', () => {
  const { host, router, shown, go } = hostOn('/recordings/detail?id=m');
  // Opened on the meeting's own page, which would be empty without the workspace. Minimizing
  // therefore asks for the list first and leaves the workspace visible until followPage reports
  // the new page.
  host.openMeetingWorkspace(requestFor('m'));
  host.minimizeMeetingWorkspace();
  expect(router.replace).toHaveBeenCalledExactlyOnceWith('/projects/detail?id=p&tab=meetings');
  expect(shown()).toEqual(['m', true]);
  go('/projects/detail?id=p&tab=meetings');
  expect(shown()).toEqual(['m', false]);

  // Somebody else's meeting is being read: its page stays.
  go('/recordings/detail?id=other');
  host.expandMeetingWorkspace();
  host.minimizeMeetingWorkspace();
  expect(shown()).toEqual(['m', false]);
  expect(router.replace).toHaveBeenCalledOnce();
});

it.each<[RecordingSessionState, string]>([
  ['idle', 'next'],
  ['recording', 'm'],
  ['finalizing', 'm'],
  ['done', 'next'],
])('while its session is "%s", another request leads to %s', (state, recordingId) => {
  const { host, report, shown } = hostOn('/dashboard');
  host.openMeetingWorkspace(requestFor('m'));
  report(state);
  const stop = vi.fn<() => void>();
  const initialAudioStream = { getTracks: () => [{ stop }] } as unknown as MediaStream;
  // A refused request still brings an open microphone, which nobody would take over, so its track
  // must be stopped once. When the request is accepted, the new workspace needs that track and it
  // is left running.
  host.openMeetingWorkspace({ ...requestFor('next'), initialSetup: { initialAudioStream } });
  expect(shown()).toEqual([recordingId, true]);
  expect(stop).toHaveBeenCalledTimes(recordingId === 'm' ? 1 : 0);
});

it('leads from an ended meeting to its page, without a look at the one below', () => {
  const { host, router, report, shown, go } = hostOn('/projects/detail?id=p');
  const onComplete = vi.fn<(id: string) => void>();
  host.openMeetingWorkspace({ ...requestFor('m'), onComplete });
  const { key } = host.state.getSnapshot().hosted!;
  host.complete(key, 'm');
  // The repeated call finds the meeting marked as over and returns, so neither onComplete nor the
  // router hears of it twice. The report of "done" is ignored for the same reason.
  host.complete(key, 'm');
  report('done');
  expect(onComplete).toHaveBeenCalledExactlyOnceWith('m');
  expect(router.push).toHaveBeenCalledExactlyOnceWith('/recordings/detail?id=m');
  expect(shown()).toEqual(['m', true]);
  // Only a meeting that isn't "done" makes the page wait until the server knows of the end.
  expect(host.meeting.getSnapshot().activeMeeting?.state).toBe('finalizing');
  // The arrival of the next page closes a meeting that is over, whichever page that is.
  go('/recordings/detail?id=m');
  expect(shown()).toEqual([undefined, false]);
});

it('hears no workspace that was replaced', () => {
  const { host, router, shown } = hostOn('/dashboard');
  host.openMeetingWorkspace(requestFor('m'));
  const former = host.state.getSnapshot();
  // The first meeting is still "idle", so it may be replaced. The new request gets another key,
  // and calls with the former one have no effect.
  host.openMeetingWorkspace(requestFor('next'));
  host.report(former.hosted!.key, former.activeMeeting!);
  host.complete(former.hosted!.key, 'm');
  expect(shown()).toEqual(['next', true]);
  expect(router.push).not.toHaveBeenCalled();
});

// An expired session keeps the user id, so the same user signing in again finds the meeting. The
// other two rows change the id, which closes the meeting and stops the phone.
it.each([
  ['signs out', signedOut, undefined],
  ['is somebody else', signedIn('bob'), undefined],
  ['let the session run out', { user: null, isLoading: false, hasExpired: true }, 'm'],
])('when the user %s', (_name, session, kept) => {
  const { host, shown, phone } = hostOn('/dashboard');
  host.openMeetingWorkspace(requestFor('m'));
  host.followSession(session as SessionState);
  expect(shown()[0]).toBe(kept);
  // Checked before the next sign-in, because going from bob back to ana changes the user again and
  // stops the phone a second time.
  expect(phone.stop).toHaveBeenCalledTimes(kept ? 0 : 1);
  host.followSession(signedIn('ana'));
  expect(shown()[0]).toBe(kept);
});

it('lets a phone record on for whoever signs in after a restart, if it is their meeting', () => {
  const { host, phone } = hostOn('/auth/login', signedOut);
  // No user was known before, so only what the phone records for others is stopped. The change
  // from ana to bob has a known user before it, and stops everything.
  host.followSession(signedIn('ana'));
  expect(phone.stopOthers).toHaveBeenCalledOnce();
  host.followSession(signedIn('bob'));
  expect(phone.stop).toHaveBeenCalledOnce();
});

// The card is enough on a wide screen, so the workspace starts hidden there; on a phone it opens
// at once. On the meeting's own page the host leaves the opening to that page.
it.each([
  ['/dashboard', { isPhoneWide: false }, ['m', false]],
  ['/dashboard', { isPhoneWide: true }, ['m', true]],
  ['/recordings/detail?id=m', { isPhoneWide: true }, [undefined, false]],
])('on %s it takes up what the phone has recorded alone: %o', async (address, device, expected) => {
  vi.stubGlobal('matchMedia', () => ({ matches: device.isPhoneWide }));
  const { host, shown, findUnfinished, phone } = hostOn(address);
  const found = { id: 'm', project_id: 'p', status: 'uploading', live_owner_connected: true };
  findUnfinished.mockResolvedValue(found as Recording);
  phone.isRecording.mockResolvedValue(true);
  const disconnect = host.connect();
  await vi.waitFor(() => expect(shown()).toEqual(expected));
  expect(phone.isRecording).toHaveBeenCalledExactlyOnceWith('m');
  expect(phone.stop).not.toHaveBeenCalled();
  disconnect();
});

it('looks for interrupted meetings while it has none that can be reached', () => {
  const { host, report, findUnfinished } = hostOn('/dashboard');
  const disconnect = host.connect();
  expect(findUnfinished).toHaveBeenCalledTimes(1);
  host.openMeetingWorkspace(requestFor('m'));
  report('recording');
  // Hiding matters here: "done" starts a new search only if the workspace is out of sight. A
  // visible one still shows the user how the meeting ended.
  host.minimizeMeetingWorkspace();
  expect(findUnfinished).toHaveBeenCalledTimes(1);
  // The line was lost for good while the user was elsewhere.
  report('done');
  expect(findUnfinished).toHaveBeenCalledTimes(2);
  disconnect();
});

// Dismissing closes a meeting that is only looked at. One that is being recorded loses its card
// but stays hosted, as closing it would end the session.
it.each<[RecordingSessionState, string | undefined]>([
  ['idle', undefined],
  ['recording', 'm'],
])('with the card of a meeting whose own session is "%s" it leaves %s', (state, kept) => {
  const { host, report, shown } = hostOn('/dashboard');
  host.openMeetingWorkspace(requestFor('m'));
  report(state);
  host.minimizeMeetingWorkspace();
  host.dismiss();
  expect(shown()[0]).toBe(kept);
});

// Only a live session is remembered on leaving, which rules out the last two rows. Whether the
// workspace shows again depends on the path: it was visible on /projects/detail, so on /dashboard
// it comes back hidden.
it.each<[string, RecordingSessionState, string, unknown[]]>([
  ['open, as it was', 'recording', '/projects/detail?id=p', ['m', true]],
  ['out of sight on another page', 'paused', '/dashboard', ['m', false]],
  ['by its own page', 'recording', '/recordings/detail?id=m', [undefined, false]],
  ['not, when it was only looked at', 'idle', '/projects/detail?id=p', [undefined, false]],
  ['not, when it was over', 'done', '/projects/detail?id=p', [undefined, false]],
])('takes its meeting up after a reload: %s', (_name, state, address, expected) => {
  const before = hostOn('/projects/detail?id=p');
  before.host.openMeetingWorkspace(requestFor('m'));
  before.report(state);
  before.host.leavePage();
  expect(hostOn(address).shown()).toEqual(expected);
});

it('takes a meeting up again after two reloads, but not when it has ended, nor the next day', () => {
  const before = hostOn('/dashboard');
  before.host.openMeetingWorkspace(requestFor('m'));
  before.report('recording');
  before.host.minimizeMeetingWorkspace();
  before.host.leavePage();
  const hasty = hostOn('/dashboard');
  // "idle" is what a new workspace reports before the session goes on, so the meeting still counts
  // as just taken up. Leaving now must keep the earlier memory instead of clearing it, as an idle
  // session otherwise would.
  hasty.report('idle');
  hasty.host.leavePage();
  const next = hostOn('/dashboard');
  expect(next.shown()).toEqual(['m', false]);
  // A meeting taken up after a reload that turns out to be done is closed at once.
  next.report('done');
  expect(next.shown()).toEqual([undefined, false]);

  // The spy calls through until it gets a value, so the argument is the real time plus 24 hours.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 24 * 3_600_000);
  expect(hostOn('/dashboard').shown()).toEqual([undefined, false]);
  vi.restoreAllMocks();
  // The clock is back to normal, so age no longer matters: leaving with no meeting hosted clears
  // what was remembered.
  next.host.leavePage();
  expect(hostOn('/dashboard').shown()).toEqual([undefined, false]);
});
