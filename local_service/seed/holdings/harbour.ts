/*
 * Puts together what the harbour project holds, as plain data without any logic. Documents,
 * contributions and the meetings with a story of their own come from neighbouring modules;
 * summaries, partners, decisions and events are written out here. The texts mix English, Japanese
 * and Vietnamese, and the summaries use headings, bold type, lists and a table, so that views get
 * varied scripts and Markdown to show.
 */
import { harbourContributions } from './harbourContributions.ts';
import { harbourDocuments } from './harbourDocuments.ts';
import { harbourMeetings } from '../meetings/harbourMeetings.ts';
import type { HoldingsSeed } from './HoldingsSeed.ts';

/**
 * Days count backwards from now and may be fractions: 0.05 is a little over an hour ago. Summaries
 * and events stand with the smallest day first, and a new one has to be put in at its place to
 * keep the latest on top. Decisions carry no day and go to the latest usual meetings one by one,
 * so one added at the front moves the others along; a line break inside an entry keeps two
 * statements with the same meeting. Partners need only a name, as the last one shows. An event
 * whose key is no `ActivityKey` must bring its own title and body, as the backup does.
 */
export const harbour: HoldingsSeed = {
  documents: harbourDocuments,
  contributions: harbourContributions,
  meetings: harbourMeetings,

  summaries: [
    {
      title: 'Where we stand before the cutover',
      by: 'tom',
      day: 1,
      text: `## Overview

One shared board replaces the dispatch desks in **Osaka** and **Hai Phong**. Osaka's day shift already works with it; the night shift follows next week.

## Decided

- Both yards stop taking new bookings on Friday at 18:00.
- The old board stays readable until Monday noon.
- Cold containers come first in Hai Phong.

## At risk

| Risk | What we do |
| --- | --- |
| The yard network fails | Radio and the printed list |
| A typhoon closes Hai Phong | Training moves by two days |

## Open questions

1. Who signs off the first convoy on Saturday?
2. Should drivers see the waiting time of other trucks?`,
    },
    {
      title: '夜間シフトの課題',
      by: 'minh',
      day: 6,
      text: `## 概要

待ち時間が最も長いのは午前二時から四時です。受付と計量を一人で担当していることが主な原因です。

## 主な課題

- 変更が旧ボードに残らないため、六人中四人が紙の一覧を使っています。
- 画面が明るすぎて、構内が見えにくくなります。

## 次の一歩

- 夜間モードを試験画面で確認する。
- 電話での確認をなくし、ボードに一本化する。`,
    },
    {
      title: 'Tình hình kho lạnh Hải Phòng',
      by: 'minh',
      day: 12,
      text: `## Tổng quan

Kho lạnh là khu vực triển khai đầu tiên tại Hải Phòng vì có nhiều khiếu nại nhất.

## Đã thống nhất

- Container lạnh được cắm điện trước khi làm giấy tờ.
- Nhiệt độ được ghi lên bảng chung mỗi hai giờ.

## Còn mở

- Ai ghi nhiệt độ trong giờ giao ca?`,
    },
    {
      title: 'Steering committee, September',
      by: 'tom',
      day: 14,
      text: `## Overview

The committee approved eleven wall screens and two spare units. The old contract ends on 31 October.

## Next

- Mount the screens in two nights, without closing a gate.
- Order a spare card for the scale.`,
    },
    {
      title: '大阪ヤードの現状',
      by: 'minh',
      day: 25,
      text: `## 概要

受付、計量、配車の三か所で同じ番号を入力しています。新しいボードでは入力が一度で済みます。

## 安全

- フォークリフトと歩行者の通路を床の色で分けます。`,
    },
    {
      title: 'What the kick-off settled',
      by: 'tom',
      day: 58,
      text: `## Overview

One board for two yards, before the autumn season begins. Success means an average wait below fifteen minutes.

## Ground rule

Both yards keep running on every single day of the change.`,
    },
  ],

  partners: [
    {
      name: 'Haruto Ishikawa',
      email: 'ishikawa@naniwa-port.example',
      title: 'Yard manager, Osaka',
      phone: '+81 6 5550 0142',
      note: 'Decides on everything that touches the gates. Best reached before nine.',
    },
    {
      name: 'Đặng Thu Hà',
      email: 'ha.dang@cangbienbac.example',
      title: 'Trưởng phòng điều hành',
      phone: '+84 225 555 0118',
      note: 'Phụ trách kho lạnh và lịch đào tạo.',
    },
    {
      name: 'Priscilla Aguilar-Montenegro',
      email: 'p.aguilar@harbour-insurance.example',
      title: 'Claims',
    },
    { name: '森田 千夏', title: '夜間責任者', phone: '+81 90 5550 0177', note: '日本語のみ。' },
    {
      name: 'Scale support',
      email: 'support@exactscale.example',
      note: 'Answers within two days.',
    },
    { name: 'Ngô Minh Khang', phone: '+84 912 555 046', title: 'Tổ trưởng ca đêm' },
    { name: 'Works council' },
  ],

  decisions: [
    'The night shift starts with the new board next Monday.',
    'Minh tests three sizes for the waiting time before Thursday.\nThe printed list hangs beside the board during the first week.',
    '夜間の電話確認は、来月から廃止します。\n試験画面は受付の奥に設置します。',
    'Cold containers come first in Hai Phong.\nHow do we reach drivers who have no phone?',
    'Ca đêm học theo hai nhóm để bãi luôn có người trực.',
    'The budget for the spare screens comes from the maintenance plan.',
    'フォークリフトの通路は、連休中に塗り直します。',
    'Osaka keeps the old board as a read-only copy for one weekend.',
  ],

  events: [
    {
      day: 0.05,
      by: 'minh',
      key: 'project_meeting_started',
      data: { recording_name: 'Weekly review' },
    },
    {
      day: 0.5,
      by: null,
      key: 'project_backup_finished',
      title: 'Backup finished',
      body: 'All documents were copied to the second site.',
    },
    { day: 3.2, by: 'tom', key: 'project_settings_updated' },
    {
      day: 8,
      by: 'tom',
      key: 'project_member_updated',
      data: {
        members: [
          {
            name: 'Minh Nguyễn',
            old_role: 'member',
            new_role: 'admin',
            old_skill_tags: [],
            new_skill_tags: ['planning'],
          },
        ],
      },
    },
    {
      day: 10,
      by: 'aiko',
      key: 'project_document_description_updated',
      data: {
        document_name: 'Dispatch board requirements.docx',
        old_description: '',
        new_description: 'What both yards agreed on in the workshops',
      },
    },
    { day: 15, by: 'minh', key: 'project_notification_settings_updated' },
    {
      day: 19,
      by: 'tom',
      key: 'project_member_added',
      data: { members: [{ name: 'Vy Phạm', role: 'member' }] },
    },
    {
      day: 24,
      by: 'yuki',
      key: 'project_document_deleted',
      data: { document_name: 'Radio phrases, draft.txt' },
    },
  ],
};
