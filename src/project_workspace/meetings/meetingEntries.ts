import { formatHourMinute, formatLongDate } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Recording } from '../../foundation/records/recording';
import type { MeetingListEntry } from '../../meeting_capture/MobileProjectMeetings';
import { formatMeetingDuration, meetingStatusBadge } from '../../foundation/meeting/meetingBadge';
import { meetingStatusLabels } from '../../foundation/meeting/meetingStatusLabels';
import { meetingsTexts } from './ProjectMeetingsTab.texts';
import { foldSearchText } from '../../foundation/text/foldSearchText';

/** Meetings as the list shows them; `today` is any moment of the present day on this device. */
export function meetingEntries(
  meetings: readonly Recording[],
  { language, today }: { language: UiLanguage; today: Date },
): MeetingListEntry[] {
  const texts = meetingsTexts[language];
  const yesterday = new Date(today);
  yesterday.setDate(today.getDate() - 1);
  const dayNames = new Map([
    [formatLongDate(yesterday.toISOString(), language), texts.yesterday],
    [formatLongDate(today.toISOString(), language), texts.today],
  ]);
  return meetings.map((meeting) => {
    const { key: status } = meetingStatusBadge(meeting);
    const day = formatLongDate(meeting.created_at, language);
    return {
      id: meeting.id,
      name: meeting.name,
      status,
      statusLabel: meetingStatusLabels[language][status],
      groupLabel: dayNames.get(day) ?? day,
      timeLabel: formatHourMinute(meeting.created_at),
      // One that runs, waits or failed may have no length yet.
      durationLabel:
        meeting.duration_seconds || status === 'completed'
          ? formatMeetingDuration(meeting.duration_seconds, language)
          : '',
    };
  });
}

/** Those whose name, or what recognises their speech, holds the text, accents and case aside. */
export function findMeetings(meetings: readonly Recording[], search: string): readonly Recording[] {
  const keyword = foldSearchText(search).trim();
  if (!keyword) return meetings;
  return meetings.filter(({ name, model_name: model, live_provider: provider }) =>
    foldSearchText(`${name} ${(model || provider || '').trim()}`).includes(keyword),
  );
}
