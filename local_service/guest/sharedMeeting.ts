/*
 * Resolves a share link to a meeting and prepares what guests receive of it. findShare yields a
 * Share, which sharedRecording reduces to the fields meant for guests and roomOf leads to the live
 * meeting, where guests are admitted and events are heard. translationAccess needs no share: it
 * depends on the world's provider and the origin of the request.
 */
import type { MeetingParticipant } from '../../src/foundation/records/meeting.ts';
import type { SharedRecording } from '../../src/meeting_workspace/guest/SharedRecording.ts';
import { contentsOf } from '../meeting/contents.ts';
import { meetingRecord } from '../meeting/meetingRecord.ts';
import type { Meeting, MeetingContents, StoredProject } from '../records.ts';
import type { LiveMeeting } from '../speech/LiveMeeting.ts';
import { heldMeeting } from '../speech/receiveFollower.ts';
import type { World } from '../world.ts';

/**
 * Holds references to the world's own objects. The guest is an element of contents.participants,
 * which is why others may compare it by identity.
 */
export type Share = {
  project: StoredProject;
  meeting: Meeting;
  contents: MeetingContents;
  /** Whose key came along; null for a stranger. */
  guest: MeetingParticipant | null;
};

/** The meeting to which a link leads, as long as it is open. */
export function findShare(world: World, token: string, key: string | undefined): Share | null {
  // The first match in project order wins. A link that was switched off is skipped just like an
  // unknown token, so both end in null.
  for (const project of world.projects) {
    const meeting = project.meetings.find(
      ({ share_token, share_enabled }) => share_enabled && share_token === token,
    );
    if (!meeting) continue;
    const contents = contentsOf(world, meeting);
    // The key is looked up together with the meeting's id. One that leads to no participant here
    // still yields the share, with a guest of null.
    const guestId = world.guests.participantIdOf(key, meeting.id);
    const guest = contents.participants.find(({ id }) => id === guestId) ?? null;
    return { project, meeting, contents, guest };
  }
  return null;
}

/** As guests may see it. */
export function sharedRecording({ guest, ...share }: Share) {
  // The guest is split off first and added back at the end as participant, so a stranger's answer
  // lacks that field altogether.
  const record = meetingRecord(share);
  // Fields are named one by one, so a new field of the record stays hidden from guests until it is
  // added here. The satisfies clause makes a forgotten field of SharedRecording a type error.
  return {
    recording_id: record.id,
    name: record.name,
    status: record.status,
    audio_source_mode: record.audio_source_mode,
    live_provider: record.live_provider,
    live_owner_connected: record.live_owner_connected,
    duration_seconds: record.duration_seconds,
    project_id: record.project_id,
    project_name: record.project_name,
    meeting_summary: record.meeting_summary,
    meeting_summary_language: record.meeting_summary_language,
    last_summary_at: record.last_summary_at,
    error_code: record.error_code,
    error_message: record.error_message,
    auto_finalized_reason: record.auto_finalized_reason,
    ...(guest && { participant: guest }),
  } satisfies Record<Exclude<keyof SharedRecording, 'participant'>, unknown>;
}

/** Where the meeting is held; one that hasn't begun waits there for its host. */
export function roomOf(world: World, { meeting, contents }: Share): LiveMeeting {
  // Both conditions must hold. An owner flag that is missing or null counts as not running.
  const isRunning = meeting.status === 'uploading' && meeting.live_owner_connected === true;
  return isRunning ? heldMeeting(world, meeting) : world.speech.meetingOf(meeting, contents, {});
}

/** With whom translations are made, and how to reach them. */
export const translationAccess = (world: World, origin: string) =>
  world.guests.provider === 'DRAVIK'
    ? {
        provider: 'DRAVIK',
        api_url: `${origin}/api/sample/translation`,
        api_key: translationKey,
        context: 'A meeting of a project team',
      }
    : { provider: 'GOOGLE', api_url: '', api_key: '', context: '' };

/**
 * Handed out by translationAccess and compared by the translate route, so both sides follow a
 * change here.
 */
export const translationKey = 'sample-translation-key';
