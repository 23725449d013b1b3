/*
 * Opens a guest's WebSocket line to a shared meeting and serves it in one of two ways. admitGuest
 * turns the token and the guest key into a share or a refusal; receiveGuest takes that share,
 * notes the connection, applies a fault if one is given, and hands over to wait for the lobby or
 * to follow for the meeting. Both listen to the same meeting room, where they recognise their
 * guest by object identity. A message or query that breaks the contract is pushed to the journal
 * as a breach, and the code here goes on serving the line.
 */
import type { WebSocket } from 'ws';
import { z } from 'zod';
import type { MeetingParticipant } from '../../src/foundation/records/meeting.ts';
import { readAloudAccess } from '../readAloud/readAloud.ts';
import { parseJson, reasonOf } from '../speech/clientMessages.ts';
import type { LineFault } from '../speech/faults.ts';
import { LineEnd } from '../speech/LineEnd.ts';
import { strikeEnd } from '../speech/strikeLine.ts';
import type { World } from '../world.ts';
import type { GuestFault } from './faults.ts';
import { GuestEar, heardSoFar, letIn } from './GuestEar.ts';
import {
  findShare,
  roomOf,
  type Share,
  sharedRecording,
  translationAccess,
} from './sharedMeeting.ts';

/** "ready" of another meeting. */
const closesOfClient = [4002];
/**
 * Close code for a guest whose status stops being accepted while they follow the meeting.
 */
const rejected = 4403;
const talkEveryMs = 250;

/**
 * The one message that a guest may send. An extra key or a one-letter language fails the parse and
 * ends up as a breach, while null passes as a language.
 */
const guestMessage = z.strictObject({
  type: z.literal('set_translation_language'),
  translation_language: z.string().min(2).nullable(),
});

export type GuestArrival = {
  world: World;
  origin: string;
  token: string;
  isLobby: boolean;
  query: [string, string][];
};

/**
 * Narrows guest to a participant, so that the code behind admitGuest needs no check for strangers.
 */
type KnownShare = Share & { guest: MeetingParticipant };

/** The share to which this guest may open this line; null when they may not. */
export function admitGuest({ world, token, isLobby, query }: GuestArrival): KnownShare | null {
  // A Map built from pairs keeps the last value of a repeated name, so with two guest_key pairs
  // the second one counts. receiveGuest reports the surplus pair later.
  const share = findShare(world, token, new Map(query).get('guest_key'));
  const guest = share?.guest;
  if (!share || !guest) return null;
  // The lobby takes a known guest of any status, the meeting only an accepted one. Naming guest
  // again in the copy is what gives the result its narrower type.
  return isLobby || guest.status === 'accepted' ? { ...share, guest } : null;
}

/** Lets a guest wait, or follow the meeting once they are accepted. */
export function receiveGuest(
  socket: WebSocket,
  share: KnownShare,
  { world, origin, token, isLobby, query }: GuestArrival,
  fault: GuestFault | undefined,
): void {
  const { speech, guests } = world;
  const connection = (speech.connections += 1);
  const room = isLobby ? 'lobby' : 'meeting';
  speech.write({ connection, from: 'client', event: 'guest comes', query: { room } });
  const reportBreach = (breach: string) =>
    world.journal.push({
      method: 'WS',
      path: `/api/v1/ws/share/${token}${isLobby ? '/lobby' : ''}`,
      query: {},
      status: 422,
      email: null,
      breach,
    });
  const end = new LineEnd({ socket, connection, desk: speech, reportBreach, closesOfClient });
  // This is noted without closing the line, because admitGuest has already found a key that fits.
  if (query.length !== 1) reportBreach('Expected a guest key and nothing else');
  // Leaves before the line is added to guests.lines, so there is nothing to take out again.
  if (fault?.type === 'close') return end.close(fault.code);

  // The same object is added and later deleted, so it has to be kept in a variable rather than
  // built twice.
  const line = { strike: (blow: LineFault) => strikeEnd(end, blow) };
  guests.lines.add(line);
  socket.on('close', () => guests.lines.delete(line));
  const fields = fault?.type === 'ready' ? fault.fields : {};
  const options = { socket, share, world, end, reportBreach };
  if (isLobby) {
    // Said before wait starts to listen, so "ready" precedes any update. The fault's fields are
    // spread last and therefore override the regular ones.
    end.say({ type: 'ready', meeting: sharedRecording(share), ...fields });
    wait(options);
  } else follow(options, { origin, fields });
}

type GuestLine = {
  socket: WebSocket;
  share: KnownShare;
  world: World;
  end: LineEnd;
  reportBreach: (reason: string) => void;
};

function wait({ socket, share, world, end, reportBreach }: GuestLine) {
  const { room } = roomOf(world, share);
  const leave = room.listen((event) => {
    // Compared by reference: the room must send the very object that the share holds, since an
    // equal copy would not match. Updates about other guests are dropped.
    const isMeant = event.type === 'participant_updated' && event.participant === share.guest;
    if (isMeant) end.say(event);
  });
  socket.on('close', leave);
  socket.on('message', () => reportBreach('A guest who waits says nothing'));
}

function follow(
  { socket, share, world, end, reportBreach }: GuestLine,
  { origin, fields }: { origin: string; fields: object },
) {
  const { guest, contents } = share;
  const meeting = roomOf(world, share);
  // A meeting that is over gets its farewell and a normal close. This comes before seeGuest, so
  // such a visit never marks the guest as connected.
  if (share.meeting.status === 'done' || share.meeting.status === 'error') {
    end.say(meeting.farewell());
    return end.close(1000);
  }
  const ear = new GuestEar(world.guests);
  // Runs before this line's own listener exists and before the participants are gathered for
  // "ready".
  meeting.room.seeGuest(guest, { connected: true });
  const leave = meeting.room.listen((event) => {
    // The ear decides what this guest gets; an empty answer means that the event is withheld.
    // Fields of the heard event win over the standing's ids of the same name.
    const heard = ear.hear(event);
    const { recording_id, live_session_id } = meeting.standing;
    if (heard) end.say({ recording_id, live_session_id, ...heard });
    // Checked after the event was passed on, so the guest can still hear of the change before the
    // line closes. The guest object is shared with the room, so its status is the current one.
    if (event.participant === guest && guest.status !== 'accepted') end.close(rejected);
  });
  // Listening stops first, so that the change to disconnected isn't passed on to a socket that has
  // just closed.
  socket.on('close', () => {
    leave();
    meeting.room.seeGuest(guest, { connected: false });
  });
  // The listener is already in place and nothing is awaited in between, so no event gets lost
  // between this snapshot and the events that follow.
  end.say({
    type: 'ready',
    ...meeting.standing,
    share_translation: translationAccess(world, origin),
    tts: readAloudAccess(origin),
    segments: heardSoFar(contents),
    participants: letIn(contents.participants),
    ...fields,
  });
  end.repeat(Infinity, talkEveryMs, () => meeting.talkOn());

  // The first message may name the language that the ear starts with. After that a repeat is a
  // breach: "de", "de" reports the second one, while "de", null, "de" reports none.
  let isFirst = true;
  socket.on('message', (data: Buffer, isBinary) => {
    // A binary frame is read as null, which fails the schema and so takes the same path as a
    // malformed message.
    const read = guestMessage.safeParse(isBinary ? null : parseJson(data.toString()));
    if (!read.success) return reportBreach(reasonOf(read.error));
    end.note({ from: 'client', message: read.data });
    // Only reports; the language is still set below, which changes nothing for a repeat.
    if (!isFirst && read.data.translation_language === ear.language)
      reportBreach('The same translation language is asked for again');
    isFirst = false;
    ear.language = read.data.translation_language;
  });
}
