/*
 * Holds a set of sample designs in shorthand and expands them into stored designs on request. The
 * shorthand gives ages in days and screens as tuples; `plantDesigns` turns the ages into times,
 * numbers designs and screens by position, and fills in what a seed leaves out. Times are worked
 * out at the call, so the samples keep their age whenever they are planted. Between them the seeds
 * cover finished designs, one still being drawn, one that failed without screens, and one with a
 * lost page.
 */
import { daysAgo } from '../../serverTime.ts';
import type { StoredDesign, StoredScreen } from '../designs/StoredDesign.ts';

/**
 * After title and heading come any number of rows, which `plantDesigns` gathers back into one
 * list. Figures in the texts are plain strings that nothing adds up: the yard's 9, 11 and 7 taken
 * bays must be kept in step with "27 of 40" by hand.
 */
type ScreenSeed = [title: string, heading: string, ...rows: [name: string, note: string][]];

type DesignSeed = {
  title: string;
  by: string;
  /**
   * Age in days, counted back from the moment of planting; fractions are allowed, so 0.2 means
   * almost five hours.
   */
  day: number;
  accent: string;
  /** Days since it was last worked on. */
  changed?: number;
  prompt: string;
  screens: ScreenSeed[];
  error?: string;
  /**
   * Stored as a starting time rather than a flag: the moment of planting if true, null if left
   * out.
   */
  isBeingDrawn?: boolean;
  /** The title of a screen of which only the picture is left. */
  lostPage?: string;
};

/**
 * Order matters, because ids come from the position: a seed inserted in the middle renames the
 * ones after it. The seven short rows at the end become full seeds aged 9, 13 and so on up to 33
 * days, with the three authors taking turns.
 */
const seeds: DesignSeed[] = [
  {
    title: 'Dispatch board for the wall',
    by: 'tom',
    day: 0.2,
    accent: '#1e3a8a',
    prompt:
      'A board for the wall of both yards. Readable from ten metres, in daylight and at night.\n\nShow the next ten trucks, the free bays and the longest wait. Nothing blinks.',
    screens: [
      [
        'Gate',
        'Next at the gate',
        ['02:10  Nakamura Freight', 'Bay 14'],
        ['02:20  Lotus Cold Chain', 'Bay 3, needs power'],
        ['02:25  Harbour Bread', 'Bay 21'],
        ['02:40  Ishikawa Timber', 'Bay 8'],
      ],
      [
        'Yard',
        '27 of 40 bays taken',
        ['Cold store', '9 of 9, all plugged in'],
        ['North side', '11 of 16'],
        ['South side', '7 of 15'],
      ],
      ['Ships', 'Two ships tonight', ['Hoshi Maru', '02:40'], ['Red River Star', '05:15']],
    ],
  },
  {
    title: 'ドライバー向けアプリ',
    by: 'yuki',
    day: 0.01,
    accent: '#0f766e',
    prompt: 'トラックの運転手が夜間でも迷わず使えるアプリ。\n一画面に一つの作業だけを表示する。',
    screens: [
      [
        '今日',
        '二時十分に四番ゲートへ',
        ['到着したら', 'ボタンを一つ押します'],
        ['バース', '十四番'],
      ],
      ['道順', '四番ゲートまで八分', ['右折', '青い看板の先'], ['停止', '白い線の手前']],
    ],
    isBeingDrawn: true,
  },
  {
    title: 'Màn hình kho lạnh',
    by: 'minh',
    day: 3,
    accent: '#0369a1',
    prompt: 'Màn hình cho kho lạnh tại Hải Phòng.\nNhiệt độ phải đọc được từ cửa kho.',
    screens: [
      [
        'Nhiệt độ',
        'Chín container, tất cả ổn định',
        ['Container 4', '−18,2 °C'],
        ['Container 7', '−17,9 °C'],
        ['Container 9', '−18,4 °C'],
      ],
      ['Ca trực', 'Ai ghi nhiệt độ tối nay?', ['22:00', 'Vy Phạm'], ['00:00', 'Minh Nguyễn']],
    ],
    lostPage: 'Ca trực',
  },
  {
    title: 'Customs view',
    by: 'yuki',
    day: 5,
    accent: '#7c2d12',
    prompt: 'Customs reads the plan as it changes, and can change nothing.',
    screens: [],
    error: 'The design prompt names no screen that could be drawn.',
  },
  {
    title: 'Shift handover',
    by: 'aiko',
    day: 40,
    changed: 1,
    accent: '#5b21b6',
    prompt: 'Ten minutes between two shifts. What is open, and who takes it?',
    screens: [
      [
        'Handover',
        'Three things are still open',
        ['The scale at gate 2', 'Kenji waits for a part'],
        ['A lost driver', 'Call back at 06:00'],
        ['Bay 12', 'Closed until Friday'],
      ],
    ],
  },
  ...[
    ['Haulier booking', 'Book a slot for tomorrow', '#166534'],
    ['Visitor sign-in', 'Welcome to the yard', '#9a3412'],
    ['Training record', 'Who has learned the new board', '#1d4ed8'],
    ['Spare parts', 'What is on the shelf', '#334155'],
    ['Typhoon plan', 'Four steps before the wind', '#0e7490'],
    ['Crane view', 'One container at a time', '#a21caf'],
    ['Noise report', 'How loud was the night?', '#854d0e'],
  ].map(([title = '', heading = '', accent = ''], index): DesignSeed => ({
    title,
    by: ['tom', 'minh', 'yuki'][index % 3]!, // the remainder is always within the list
    day: 9 + index * 4,
    accent,
    prompt: `${heading}. For people who stand while they read it.`,
    screens: [[title, heading, ['First', 'What matters most'], ['Then', 'What can wait']]],
  })),
];

/**
 * `changed` falls back to `day`, so an untouched design has equal times, while the handover, with
 * 40 and 1, was made 40 days ago and updated yesterday. Screen ids start again at `screen-1` in
 * each design and are unique only within it. A lost page is found by title, and `hasNoPage` is
 * absent, not false, on the other screens.
 */
export const plantDesigns = (): StoredDesign[] =>
  seeds.map(({ by, day, changed = day, prompt, isBeingDrawn, error = null, ...seed }, index) => ({
    id: `harbour-design-${index + 1}`,
    title: seed.title,
    created_by: by,
    created_at: daysAgo(day),
    updated_at: daysAgo(changed),
    ba_summary: prompt,
    error,
    drawnSince: isBeingDrawn ? Date.now() : null,
    accent: seed.accent,
    screens: seed.screens.map(([title, heading, ...rows], place): StoredScreen => ({
      id: `screen-${place + 1}`,
      title,
      heading,
      rows,
      ...(title === seed.lostPage && { hasNoPage: true }),
    })),
  }));
