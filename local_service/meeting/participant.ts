/*
 * Builds the entries of a meeting's participant list and records the host's decision about them. A
 * member starts out accepted but not connected, a guest starts out connected but pending, and
 * decide settles which way a guest goes.
 */
import { randomUUID } from 'node:crypto';
import type { MeetingParticipant } from '../../src/foundation/records/meeting.ts';
import type { Meeting, Person } from '../records.ts';
import { serverTime } from '../serverTime.ts';

/** Somebody of the project in the meeting's room; not there yet. */
export const memberIn = (meeting: Meeting, person: Person): MeetingParticipant => ({
  id: `${meeting.id}-${person.id}`,
  display_name: person.name,
  avatar_url: person.avatar_url,
  join_type: 'member',
  status: 'accepted',
  user_id: person.id,
  accepted_by: null,
  is_creator: person.id === meeting.created_by,
  connected: false,
  last_seen_at: null,
  created_at: meeting.created_at,
  updated_at: meeting.created_at,
});

/** Somebody with the meeting's link, who waits to be let in. */
export function newGuest(displayName: string): MeetingParticipant {
  // Read once, so that the three times of a new guest are equal.
  const now = serverTime();
  return {
    id: randomUUID(),
    display_name: displayName,
    avatar_url: null,
    join_type: 'share_guest',
    status: 'pending',
    user_id: null,
    accepted_by: null,
    is_creator: false,
    connected: true,
    last_seen_at: now,
    created_at: now,
    updated_at: now,
  };
}

export type Decision = 'accept' | 'reject';

/**
 * Changes the entry in place, so the list that holds it shows the decision at once. The host's id
 * goes into accepted_by after a rejection too.
 */
export const decide = (participant: MeetingParticipant, decision: Decision, host: Person) =>
  Object.assign(participant, {
    status: decision === 'accept' ? 'accepted' : 'rejected',
    accepted_by: host.id,
    updated_at: serverTime(),
  });
