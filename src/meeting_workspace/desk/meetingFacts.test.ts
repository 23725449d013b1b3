import { expect, it } from 'vitest';
import type { RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import type { ProjectRole } from '../../foundation/records/project';
import type { Recording } from '../../foundation/records/recording';
import { meetingFacts } from './meetingFacts';

const live: Partial<Recording> = { live_provider: 'soniox', audio_source_mode: 'input_only' };
const file: Partial<Recording> = { live_provider: null, audio_source_mode: 'file_upload' };

type Situation = Partial<Recording> & {
  session?: RecordingSessionState;
  following?: 'recording' | 'paused';
  user?: string;
  role?: ProjectRole;
  /** The user's own session is live in another meeting. */
  elsewhere?: boolean;
};

function factsOf({
  session = 'idle',
  following,
  user = 'ana',
  role,
  elsewhere,
  ...fields
}: Situation) {
  const recording = {
    id: 'm',
    project_id: 'p',
    name: 'Weekly',
    created_by: 'ana',
    created_at: '2024-03-05T14:00:00Z',
    status: 'done',
    ...live,
    ...fields,
  } satisfies Recording;
  return meetingFacts({
    recording,
    userId: user,
    projectRole: role ?? 'member',
    live: { state: session, following },
    isLiveElsewhere: elsewhere ?? false,
  });
}

/** Phone's bar | its Options | the desktop's header | the note in place of buttons. */
function controlsOf(situation: Situation): string {
  const { phoneDock, phoneDrawer, header, headerNote } = factsOf(situation).controls;
  const drawer = Object.values(phoneDrawer).flat();
  return [
    phoneDock?.join(' ') ?? 'no bar',
    drawer.filter((entry) => entry !== 'search' && entry !== 'display').join(' '),
    header.filter((control) => control !== 'dock' && control !== 'display').join(' '),
    headerNote ?? '',
  ].join(' | ');
}

const running = { status: 'uploading', live_operator_id: 'ana' } as const;

it.each<[string, Situation, string]>([
  [
    'owner, recording',
    { ...running, session: 'recording' },
    'note share pause stop | settings | share settings pause stop | ',
  ],
  [
    'owner, paused',
    { ...running, session: 'paused' },
    'note share resume stop | settings | share settings resume stop | ',
  ],
  [
    'owner, connecting',
    { ...running, session: 'connecting' },
    'note share | settings | share settings progress | ',
  ],
  ['owner, not started', { status: 'pending' }, 'note start | delete | delete start | '],
  [
    'owner, not started, holding another meeting',
    { status: 'pending', elsewhere: true },
    'note | delete | delete | ',
  ],
  [
    'owner, finished, holding another meeting',
    { elsewhere: true },
    'no bar | download rename delete | download delete | ',
  ],
  [
    'owner, finished',
    {},
    'no bar | resumeMeeting download rename delete | resumeMeeting download delete | ',
  ],
  [
    'member, finished',
    { user: 'bob' },
    'no bar | resumeMeeting download | resumeMeeting download | onlyCreator',
  ],
  [
    'project admin, finished file',
    { ...file, user: 'bob', role: 'admin' },
    'no bar | download delete | download delete | onlyCreator',
  ],
  ['member, running, not yet heard', { ...running, user: 'bob' }, 'note |  |  | connecting'],
  ['member, running', { ...running, user: 'bob', following: 'paused' }, 'note |  |  | viewing'],
  ['owner, file in work', { ...file, status: 'transcribing' }, ' | delete | delete | '],
  [
    'member, file in work',
    { ...file, status: 'uploading', user: 'bob' },
    'no bar |  |  | transcribing',
  ],
  [
    'creator, run by somebody else',
    { status: 'uploading', live_operator_id: 'bob' },
    'note | delete | delete | connecting',
  ],
])('offers to %s', (_who, situation, expected) => {
  expect(controlsOf(situation)).toBe(expected);
});

it.each<[string, Situation, Partial<ReturnType<typeof factsOf>>]>([
  [
    'whoever ran a finished meeting does not own it',
    { live_operator_id: 'bob' },
    { isOwner: true },
  ],
  [
    'a session that ended shows the meeting for reading',
    { ...running, session: 'done' },
    { isEnded: true, isFinished: false },
  ],
  [
    'a file does not become readable by a session',
    { ...file, status: 'transcribing', session: 'done' },
    { isEnded: false },
  ],
  [
    'an absent owner is waited for',
    { ...running, user: 'bob', live_owner_connected: false },
    { isWaiting: true },
  ],
  [
    'not by the owner who connects',
    { ...running, session: 'connecting', live_owner_connected: false },
    { isWaiting: false },
  ],
])('%s', (_rule, situation, expected) => {
  expect(factsOf(situation)).toMatchObject(expected);
});
