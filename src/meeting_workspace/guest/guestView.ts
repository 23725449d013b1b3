import { isWaitingForLiveOwner } from '../../foundation/meeting/isWaitingForLiveOwner';
import type { GuestStage } from './GuestSnapshot';
import type { SharedRecording } from './SharedRecording';

type GuestView = {
  stage: GuestStage;
  isEnded: boolean;
  isFollowing: boolean;
  showsLive: boolean;
  isWaitingForOwner: boolean;
  /** The host's recording goes on, as far as anybody knows. */
  isRunning: boolean;
};

const stages = { pending: 'waiting', accepted: 'accepted', rejected: 'rejected' } as const;

/** Derives from the record what the guest sees. */
export function guestView(recording: SharedRecording | null, isLoading: boolean): GuestView {
  const isEnded = recording?.status === 'done' || recording?.status === 'error';
  const isLiveMeeting =
    recording?.audio_source_mode !== 'file_upload' && Boolean(recording?.live_provider);
  const status = recording?.participant?.status;
  const isFollowing = status === 'accepted' && !isEnded;
  const isWaitingForOwner = isWaitingForLiveOwner(recording);
  return {
    stage: stageOf(recording, isLoading),
    isEnded,
    isFollowing,
    showsLive: isFollowing || (!isEnded && isLiveMeeting),
    isWaitingForOwner,
    isRunning: isFollowing && isLiveMeeting && !isWaitingForOwner,
  };
}

function stageOf(recording: SharedRecording | null, isLoading: boolean): GuestStage {
  if (!recording) return isLoading ? 'loading' : 'unavailable';
  const { participant } = recording;
  return participant ? stages[participant.status] : 'not_joined';
}
