/*
 * Describes five harbour meetings as data: one being processed, one pending, one failed and two
 * that are done, because they give no status and plantMeetings supplies it. In plantMeeting.ts,
 * linesOf and plantContents find an entry here by its id, so ids must be unique and stay the same
 * as those of the planted meetings. Stars are positions in lines counted from 0, so 16 marks the
 * seventeenth line, and lines added in front shift them. Notes count seconds from the start of the
 * meeting.
 */
import type { Meeting } from '../../records.ts';
import type { MeetingSeed } from './MeetingSeed.ts';
import { rehearsalTalk } from './rehearsalTalk.ts';
import { yardWalk } from './yardWalk.ts';

/**
 * Spread into fields, where it adds to or overrides the defaults of plantMeetings. Three languages
 * are spoken, while the two-way translation runs between en and ja. The copies are shallow, so the
 * three meetings that use it share one speech_languages array.
 */
const inThreeLanguages: Partial<Meeting> = {
  speech_languages: ['en', 'ja', 'vi'],
  enable_translation: true,
  translation_mode: 'two_way',
  translation_language_a: 'en',
  translation_language_b: 'ja',
};

/**
 * This is Markdown, in which line breaks and the blank lines around headings and the table are
 * part of the value; indenting it to match the code would change it. Being set, it also makes
 * plantMeetings fill in the summary's language, its last sequence and its time.
 */
const rehearsalSummary = `## Overview

The team walked through the **cutover weekend** hour by hour, then checked both yards bay by bay.

## Decided

- Osaka stops taking bookings on Friday at **17:45**, Hai Phong at **18:00**.
- The old board gets a grey frame and says "read only" in three languages.
- The copy may be started again three times. After **2:00** there is no way back.
- Whoever is unsure at night calls Tom.

## To do

| What | Who | Until |
| --- | --- | --- |
| Change the time in the checklist | Minh | done |
| Ask Ms. Morita about the Friday shift | Aiko | tomorrow |
| Paint bay numbers on the road in Osaka | Aiko | before the holidays |

## Open questions

1. Does the new scale card survive a full convoy?
2. Who tells the shift leaders that waiting time now counts from the gate?`;

/** Meetings in every state in which one can be found. */
export const harbourMeetings: MeetingSeed[] = [
  {
    id: 'harbour-night-interview',
    name: 'Interview with the night shift.m4a',
    by: 'tom',
    day: 0.09,
    fields: { status: 'processing_audio', audio_source_mode: 'file_upload' },
    lines: yardWalk(36, 20),
  },
  {
    id: 'harbour-shift-briefing',
    name: 'Briefing for the night shift',
    by: 'aiko',
    day: 0.2,
    fields: { status: 'pending', ...inThreeLanguages },
  },
  {
    id: 'harbour-gate-check',
    name: 'Gate check before the storm',
    by: 'tom',
    day: 1.2,
    fields: { status: 'error', error_code: 531, error_message: 'No microphone was found.' },
  },
  {
    id: 'harbour-rehearsal',
    name: 'Rehearsal of the cutover weekend',
    by: 'tom',
    day: 2.3,
    fields: {
      ...inThreeLanguages,
      speaker_labels: {
        'Speaker 1': 'Tom Brandt',
        'Speaker 2': 'Minh Nguyễn',
        'Speaker 3': 'Aiko Tanaka',
        'Speaker 4': '石川 陽斗',
      },
      meeting_summary: rehearsalSummary,
      stt_context: {
        general: [{ key: 'topic', value: 'Meeting' }],
        text: 'Osaka, Hai Phong, bay, gate, scale, convoy',
      },
    },
    lines: [...rehearsalTalk, ...yardWalk(250)],
    stars: [16, 33, 40, 118, 262],
    notes: [
      ['minh', 93, 'Checklist: Osaka stops at 17:45.'],
      ['aiko', 214, '森田さんに金曜の夜勤を頼む。'],
      ['tom', 236, 'Phone stays on from Friday to Saturday.'],
      ['vy', 512, 'Chụp ảnh số bãi trên mặt đường gửi cho Osaka.'],
      [
        'tom',
        null,
        'Both yards are ready, apart from one pane of glass and one electrician. We meet again on the Thursday before.',
      ],
    ],
    documents: [
      ['Cutover weekend checklist.md', true],
      ['Rollout plan.xlsx', true],
      ['Risk list.md', false],
      ['Bays, as walked.pdf', true, 'attachment'],
    ],
    people: ['minh', 'aiko', 'vy', 'kenji'],
  },
  {
    id: 'harbour-screen-round',
    name: 'Round of the new screens',
    by: 'minh',
    day: 4.1,
    fields: {
      ...inThreeLanguages,
      meeting_summary: 'Six bays checked, one pane of glass to order.',
    },
    lines: yardWalk(50, 7),
    stars: [12],
    notes: [['minh', 40, 'Order glass for one more screen.']],
    people: ['tom', 'aiko'],
  },
];
