/*
 * Lets a signed-in person follow a meeting that somebody else runs. The token, the project role
 * and the meeting's status are checked in turn, and each failure closes the socket with a code. A
 * follower who passes joins the room, gets a welcome and is then listened to. The LineEnd carries
 * what is said to this client, while the LiveMeeting and its room are shared with the other
 * members.
 */
import type { WebSocket } from 'ws';
import { roleIn } from '../project/access.ts';
import type { Meeting, Person } from '../records.ts';
import { contentsOf } from '../meeting/contents.ts';
import type { World } from '../world.ts';
import { followerMessage, parseJson, reasonOf } from './clientMessages.ts';
import type { FollowingFault, LineFault } from './faults.ts';
import { LineEnd } from './LineEnd.ts';
import type { LiveMeeting } from './LiveMeeting.ts';
import { PingRhythm } from './PingRhythm.ts';
import type { Member } from './Room.ts';
import { strikeEnd } from './strikeLine.ts';
import { colleaguesTalk } from './talk.ts';

const closeCodes = { badToken: 4401, noMeeting: 4404 };
/** No sign of life, no "ready", another meeting than expected. */
const closesOfClient = [4000, 4001, 4002];
const talkEveryMs = 250;

type Arrival = {
  socket: WebSocket;
  world: World;
  recordingId: string;
  query: [string, string][];
  fault: FollowingFault | undefined;
};

/** Lets somebody follow a meeting that another one runs. */
export function receiveFollower({ socket, world, recordingId, query, fault }: Arrival): void {
  // The counter is shared by owners and followers, so a connection number points to one line in
  // the log.
  const { speech } = world;
  const connection = (speech.connections += 1);
  speech.write({ connection, from: 'client', event: 'follows', query: { recordingId } });

  // A missing token becomes an empty string, which the check below reports.
  const token = new Map(query).get('token') ?? '';
  const follower = world.people.find(({ id }) => id === world.tokens.personIdOf(token));
  const reportBreach = (breach: string) =>
    world.journal.push({
      method: 'WS',
      path: `/api/v1/ws/recordings/${recordingId}/viewer`,
      query: {},
      status: 422,
      email: follower?.email ?? null,
      breach,
    });
  const end = new LineEnd({ socket, connection, desk: speech, reportBreach, closesOfClient });
  // A stray extra key is only reported; with a good token the follower still gets in.
  if (query.length !== 1 || !token) reportBreach('Expected a token and nothing else');

  const project = world.projects.find(({ meetings }) =>
    meetings.some(({ id }) => id === recordingId),
  );
  const record = project?.meetings.find(({ id }) => id === recordingId);
  if (!follower) return end.close(closeCodes.badToken);
  // A meeting that doesn't exist and one in a project where the person has no role close with the
  // same code.
  if (!project || !record || !roleIn(project, follower)) return end.close(closeCodes.noMeeting);
  if (fault?.type === 'close') return end.close(fault.code);
  // Stops before the room is joined, so the line stays open without a welcome and the other
  // members don't see this follower.
  if (fault?.type === 'say_nothing') return;

  const meeting = heldMeeting(world, record);
  // A meeting that isn't running has nothing to follow: the client gets the farewell and a normal
  // close, and joins no room.
  if (record.status !== 'uploading') {
    end.say(meeting.farewell());
    return end.close(1000);
  }
  const member: Member = {
    person: follower,
    say: (event) => {
      // The ids are read anew for each event, and the event is spread last, so its own fields win
      // over them.
      const { recording_id, live_session_id } = meeting.standing;
      end.say({ recording_id, live_session_id, ...event });
    },
  };
  // Joining comes before the welcome below is built, and the close handler undoes both the join
  // and the entry among the followers.
  meeting.room.join(member);
  const line = { strike: (blow: LineFault) => strikeEnd(end, blow) };
  speech.followers.add(line);
  socket.on('close', () => {
    meeting.leave(member);
    speech.followers.delete(line);
  });
  end.say({
    ...meeting.welcome(follower),
    ...(fault?.type === 'other_meeting' && { recording_id: 'another-meeting' }),
  });
  // While this follower is connected, each tick gives the meeting a chance to talk on, which is
  // how a colleague's meeting moves without a real host.
  end.repeat(Infinity, talkEveryMs, () => meeting.talkOn());
  listen({ socket, end, world, member, meeting, reportBreach });
}

/** A running meeting that nobody has held here yet is one of a colleague, who goes on talking. */
export function heldMeeting(world: World, record: Meeting): LiveMeeting {
  // A meeting that is already held is returned as it is, so that owner and followers share one
  // LiveMeeting.
  const known = world.speech.meetings.get(record.id);
  if (known) return known;
  const meeting = world.speech.meetingOf(record, contentsOf(world, record), {
    talk: colleaguesTalk,
    isTalkative: true,
  });
  // Without a current operator, the person who created the meeting counts as its host.
  const hostId = record.live_operator_id ?? record.created_by;
  const host = world.people.find(({ id }) => id === hostId);
  // If the host is unknown, the meeting isn't running or its owner isn't connected, the meeting is
  // returned without being opened.
  if (host && record.status === 'uploading' && record.live_owner_connected)
    meeting.open(host, null);
  return meeting;
}

type Listening = {
  socket: WebSocket;
  end: LineEnd;
  world: World;
  member: Member;
  meeting: LiveMeeting;
  reportBreach: (reason: string) => void;
};

function listen({ socket, end, world, member, meeting, reportBreach }: Listening) {
  const pings = new PingRhythm();
  const isOwnToken = (token: string, { id }: Person) => world.tokens.personIdOf(token) === id;
  socket.on('message', (data: Buffer, isBinary) => {
    // A binary message is read as null, fails the schema and is reported, since a follower sends
    // no sound.
    const read = followerMessage.safeParse(isBinary ? null : parseJson(data.toString()));
    if (!read.success) return reportBreach(reasonOf(read.error));
    const message = read.data;
    const { type } = message;
    // Only the type of "auth_refresh" is noted, which keeps the token out of the log.
    end.note({ from: 'client', message: type === 'auth_refresh' ? { type } : message });
    if (type === 'ping') {
      const breach = pings.check();
      if (breach) reportBreach(breach);
      end.say({ type: 'pong' });
    } else if (type === 'auth_refresh') {
      if (!isOwnToken(message.token, member.person))
        reportBreach('"auth_refresh" with a token that is not good');
      // The client gets the same answer for a bad token; the difference shows in the journal.
      end.say({ type: 'auth_refreshed' });
    } else meeting.room.obey(message, member, world.speech.roomFaults.shift());
  });
}
