/*
 * Opens the connection of a meeting's owner. The query is checked first, then the token, the
 * project and the meeting, and a failed check closes the socket with a code. After that the
 * settings go into the LiveMeeting, an OwnerLine takes over sound and text, and openLine starts
 * the talk with the fault that was drawn, if any. A query that names no recording creates a new
 * meeting on the way.
 */
import { randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';
import { contentsOf, emptyContents } from '../meeting/contents.ts';
import { isHost, isOpen } from '../meeting/host.ts';
import { roleIn } from '../project/access.ts';
import { report } from '../project/activity.ts';
import type { Meeting, Person, StoredProject } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { World } from '../world.ts';
import { reasonOf } from './clientMessages.ts';
import { connectionQuery } from './connectionQuery.ts';
import type { OpeningFault } from './faults.ts';
import { LineEnd } from './LineEnd.ts';
import { OwnerLine } from './OwnerLine.ts';
import { openLine, strikeLine } from './strikeLine.ts';

const closeCodes = { badRequest: 1008, badToken: 4001, noProject: 4003 };

type Arrival = {
  socket: WebSocket;
  world: World;
  /** Where the client's page comes from. */
  origin: string;
  projectId: string;
  query: [string, string][];
  fault: OpeningFault | undefined;
};

/** Lets a meeting's owner in, or closes the line with the reason. */
export function receiveOwner({ socket, world, origin, projectId, query, fault }: Arrival): void {
  const { speech } = world;
  const connection = (speech.connections += 1);
  // The log shows the query without its token.
  const shown = query.filter(([key]) => key !== 'token');
  speech.write({ connection, from: 'client', event: 'opened', query: Object.fromEntries(shown) });

  // Read from the raw pairs, before the query is validated, so that a breach in the query can
  // already carry the owner's email.
  const token = query.find(([key]) => key === 'token')?.[1] ?? '';
  const owner = world.people.find(({ id }) => id === world.tokens.personIdOf(token));
  const reportBreach = (breach: string) =>
    world.journal.push({
      method: 'WS',
      path: `/api/v1/ws/live/${projectId}`,
      query: {},
      status: 422,
      email: owner?.email ?? null,
      breach,
    });
  const end = new LineEnd({ socket, connection, desk: speech, reportBreach });

  const read = connectionQuery.safeParse(query);
  // A malformed query closes before takeToken is reached, so it doesn't use up the token.
  if (!read.success) {
    reportBreach(reasonOf(read.error));
    return end.close(closeCodes.badRequest);
  }
  // Each connection must come with a token of its own: the client has to renew it before.
  if (!owner || !speech.takeToken(owner.id, world.tokens.numberOf(token)))
    return end.close(closeCodes.badToken);
  const project = world.projects.find(({ id }) => id === projectId);
  // What is left after the id and the name are taken out is settings; heard picks from them below.
  const { resume_recording_id: resumedId, name, ...settings } = read.data;
  // The order matters: findMeeting can add a meeting, so it runs only once the project and the
  // person's role in it are known.
  const record =
    project && roleIn(project, owner) && findMeeting(world, project, resumedId, name, owner);
  // An unknown project, a missing role and a resumed id that isn't in the project all end with the
  // same code.
  if (!project || !record) return end.close(closeCodes.noProject);

  // An open meeting belongs to its host. Somebody else who tries to resume it is reported as well
  // as closed.
  if (isOpen(record) && !isHost(record, owner)) {
    reportBreach('Starts a meeting that somebody else runs');
    return end.close(closeCodes.noProject);
  }

  // The query leaves out what isn't set, while the meeting holds each field, so absent values
  // become null, an empty list or "one_way".
  const heard = {
    speech_languages: settings.speech_languages ?? [],
    translation_mode: settings.translation_mode ?? 'one_way',
    translation_language: settings.translation_language ?? null,
    translation_language_a: settings.translation_language_a ?? null,
    translation_language_b: settings.translation_language_b ?? null,
  };
  const meeting = speech.meetingOf(record, contentsOf(world, record), { settings: heard });
  // On a resumed meeting, the newest connection's settings replace those it had.
  meeting.settings = heard;
  const line = new OwnerLine({ end, world, origin, owner, meeting, reportBreach });
  socket.on('message', (data: Buffer, isBinary) =>
    isBinary ? line.hearSound(data) : line.hearText(data.toString()),
  );
  // The world keeps one current owner line; a later owner's connection takes its place.
  speech.line = { end, meeting, strike: (blow) => strikeLine(line, blow) };
  socket.on('close', () => line.leave());
  // A meeting resumed after it started is no longer "pending", so its start isn't announced again.
  if (record.status === 'pending')
    report(world, project, {
      actor: owner,
      about: 'meeting',
      key: 'project_meeting_started',
      entity_type: 'recording',
      entity_id: record.id,
      data: { recording_name: record.name },
    });
  // Comes last, when the listeners for messages and for the close are in place.
  openLine(line, fault);
}

/** The meeting that goes on, or a new one when none is named. */
function findMeeting(
  world: World,
  project: StoredProject,
  resumedId: string | undefined,
  name: string,
  owner: Person,
): Meeting | undefined {
  // An id that isn't found gives undefined and doesn't fall back to a new meeting.
  return resumedId
    ? project.meetings.find(({ id }) => id === resumedId)
    : addMeeting(world, project, name, owner);
}

export function addMeeting(
  world: World,
  project: StoredProject,
  name: string,
  { id }: Person,
): Meeting {
  // Starts as "pending", without a connected owner or an end.
  const meeting: Meeting = {
    id: randomUUID(),
    project_id: project.id,
    name,
    status: 'pending',
    created_by: id,
    created_at: serverTime(),
    ended_at: null,
    duration_seconds: null,
    audio_source_mode: 'input_only',
    live_provider: 'soniox',
    live_owner_connected: null,
  };
  // Newest first: the new meeting goes to the front of the project's list.
  project.meetings.unshift(meeting);
  // Contents are kept apart from the record, under the same id, so both have to be added together.
  world.meetingContents.set(meeting.id, emptyContents());
  return meeting;
}
