/*
 * Writes three proposals for a project, each with a fixed purpose and rule and up to five passages
 * as lines that start with a dash. Passages are dealt out in turn: 0, 3 and 6 go to the first
 * proposal, 1, 4 and 7 to the second. With no passages, each prompt still has its two fixed lines.
 */
import type { UiLanguage } from '../../../src/foundation/ui_language/uiLanguage.ts';
import type { Passage } from '../../project/knowledge.ts';
import type { StoredProject } from '../../records.ts';

/**
 * Each language needs its three kinds in the same order, because the place of a kind also picks
 * its passages and its theme; a fourth would get neither.
 */
const kinds = {
  en: [
    ['App', 'an app for those who work outside', 'One task on each screen, in large type.'],
    ['Console', 'a console for the shift leader', 'Everything at a glance, nothing that blinks.'],
    [
      'Landing page',
      'a page that tells customers about it',
      'One promise, one picture, one button.',
    ],
  ],
  ja: [
    ['アプリ', '現場で働く人のためのアプリ', '一画面に一つの作業、大きな文字で。'],
    ['管理画面', '責任者のための管理画面', '全体がひと目で分かること。'],
    ['紹介ページ', '顧客向けの紹介ページ', '約束は一つ、写真は一枚、ボタンは一つ。'],
  ],
  vi: [
    ['Ứng dụng', 'ứng dụng cho người làm ngoài bãi', 'Mỗi màn hình một việc, chữ lớn.'],
    ['Bảng điều khiển', 'bảng điều khiển cho trưởng ca', 'Nhìn một lần là thấy hết.'],
    ['Trang giới thiệu', 'trang giới thiệu cho khách hàng', 'Một lời hứa, một ảnh, một nút.'],
  ],
} satisfies Record<UiLanguage, string[][]>;

type Order = { project: StoredProject; passages: Passage[]; language: UiLanguage };

/** What the machine proposes to draw, each with a prompt out of the sources' own sentences. */
export const writeBriefs = ({ project, passages, language }: Order) =>
  kinds[language].map(([name = '', purpose = '', rule = ''], place) => ({
    name,
    title: `${project.name}: ${name}`,
    ba_summary: [
      `${project.name}: ${purpose}.`,
      rule,
      ...passages
        .filter((_passage, index) => index % 3 === place)
        .slice(0, 5)
        .map(({ text }) => `- ${text}`),
    ].join('\n'),
    theme_id: ['harbour-signs', 'night-desk', ''][place],
  }));
