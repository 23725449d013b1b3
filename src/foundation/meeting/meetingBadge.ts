import { resolveLanguage, type UiLanguage } from '../ui_language/uiLanguage';
import { isWaitingForLiveOwner } from './isWaitingForLiveOwner';
import { processingStatuses, type Recording } from '../records/recording';
import type { Hue } from '../widgets/hue';
import { AudioLines, CircleAlert, CircleCheck, Clock, LoaderCircle } from '../widgets/icons';
import type { Icon } from '../widgets/icons';

/** How a list of meetings tells one from another. */
export type MeetingBadgeKey = 'waiting' | 'error' | 'completed' | 'processing' | 'inMeeting';

type Badge = { hue: Hue; icon: Icon; spin: boolean };

export const meetingBadges: Record<MeetingBadgeKey, Badge> = {
  waiting: { hue: 'amber', icon: Clock, spin: false },
  error: { hue: 'slate', icon: CircleAlert, spin: false },
  completed: { hue: 'teal', icon: CircleCheck, spin: false },
  processing: { hue: 'amber', icon: LoaderCircle, spin: true },
  inMeeting: { hue: 'blue', icon: AudioLines, spin: false },
};

type BadgeFacts = Parameters<typeof isWaitingForLiveOwner>[0] & Pick<Recording, 'status'>;

function badgeKey(recording: BadgeFacts): MeetingBadgeKey {
  if (isWaitingForLiveOwner(recording)) return 'waiting';
  if (recording.status === 'error') return 'error';
  if (recording.status === 'done') return 'completed';
  const isFromFile = recording.audio_source_mode === 'file_upload';
  return isFromFile || processingStatuses.includes(recording.status) ? 'processing' : 'inMeeting';
}

export function meetingStatusBadge(recording: BadgeFacts): Badge & { key: MeetingBadgeKey } {
  const key = badgeKey(recording);
  return { key, ...meetingBadges[key] };
}

type DurationForm = { long: (hours: number, minutes: number) => string; unit: string };

const durationForms: Record<UiLanguage, DurationForm> = {
  en: { long: (hours, minutes) => `${hours}h ${minutes}m`, unit: 'm' },
  ja: { long: (hours, minutes) => `${hours}時間 ${minutes}分`, unit: '分' },
  vi: { long: (hours, minutes) => `${hours} giờ ${minutes} phút`, unit: ' phút' },
};

/** How long a meeting took, in hours and minutes; whatever took any time took a minute. */
export function formatMeetingDuration(
  seconds: number | null | undefined,
  language: string,
): string {
  const { long, unit } = durationForms[resolveLanguage(language)];
  if (!seconds || !(seconds > 0)) return `0${unit}`;
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  return hours > 0 ? long(hours, minutes % 60) : `${Math.max(minutes, 1)}${unit}`;
}
