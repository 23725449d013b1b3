/*
 * Holds the plan and the issues of a Japanese project as plain data, with days counted from today.
 * The two belong together through task codes, which the issues use to point into the plan, so
 * phases and tasks can't be reordered without looking at both.
 */
import { usualColumns } from '../../plan/usualColumns.ts';
import type { IssuesSeed, PlanSeed } from './PlanSeed.ts';

/**
 * A code is the phase's place and the task's place within it: `2.2` is the second task of the
 * second phase, the one that collects values. An empty string of assignees leaves a task without
 * anybody. No baseline is given, so no task states how late it is.
 */
export const factorySensorsPlan: PlanSeed = {
  title: '三ラインの可視化',
  firstDay: -14,
  lastDay: 48,
  columns: usualColumns(['未着手', '進行中', 'レビュー', '完了']),
  gaps: ['第三ラインの停止予定日がまだ決まっていません。'],
  risks: ['夏季休業中はセンサーの交換ができません。'],
  phases: [
    {
      title: '調査',
      lead: 'kenji',
      tasks: [
        ['既存センサーの一覧を作る', -12, -3, 'done', 'huy', 16],
        ['朝会で必要な数字を聞き取る', -8, -1, 'done', 'daisuke', 12],
      ],
    },
    {
      title: '第一ライン',
      lead: 'huy',
      tasks: [
        ['温度センサーを取り付ける', -7, 1, 'review', 'huy', 20, { progress: 90 }],
        [
          '五分ごとの値を集める',
          -5,
          4,
          'in_progress',
          'daisuke',
          24,
          { progress: 40, priority: 'high', managers: 'tom' },
        ],
        ['異常値の通知を決める', 1, 8, 'todo', 'kenji', 10, { see: '2.2' }],
      ],
    },
    {
      title: '第二・第三ライン',
      lead: 'kenji',
      tasks: [
        ['停止日に合わせて配線する', 9, 16, 'todo', 'huy', 32, { priority: 'high' }],
        ['現場で表示を確認する', 17, 24, 'todo', '', 12],
      ],
    },
    {
      title: '朝会での利用',
      lead: 'tom',
      tasks: [
        ['一枚の表にまとめる', -3, 6, 'in_progress', 'tom', 18, { progress: 30 }],
        ['二週間試して見直す', 26, 40, 'todo', 'daisuke', 14],
        ['使い方の手引きを書く', 38, 48, 'todo', '', 8],
      ],
    },
  ],
};

/**
 * Labels and milestones are referred to by name, so renaming one means changing the issues too.
 * The milestone is due on day 8, when the last task of the second phase ends. The issue with
 * `isMove` belongs to task `2.1`, which therefore has to stand in the review column.
 */
export const factorySensorsIssues: IssuesSeed = {
  labels: [
    ['センサー', '#2563eb'],
    ['表示', '#7c3aed'],
    ['安全', '#dc2626'],
  ],
  milestones: [['第一ライン完了', 8, '朝会で毎日使える状態。']],
  issues: [
    [
      0.3,
      'huy',
      'bug',
      '三番センサーの値が夜だけ途切れる',
      {
        text: '午前一時から三時の間だけ値が届きません。',
        to: 'huy daisuke',
        labels: 'センサー',
        milestone: '第一ライン完了',
        code: '2.2',
        comments: [['daisuke', 0.2, '無線機の再起動と同じ時刻です。確認します。']],
      },
    ],
    [
      1,
      'huy',
      'testing',
      '[レビュー] 温度センサーを取り付ける',
      { to: 'kenji', labels: 'センサー', milestone: '第一ライン完了', code: '2.1', isMove: true },
    ],
    [
      2,
      'daisuke',
      'question',
      '朝会では昨日の値と今朝の値のどちらを見ますか',
      { to: 'tom', labels: '表示' },
    ],
    [
      5,
      'kenji',
      'support',
      '配線作業の立ち会いをお願いします',
      { to: 'tom', labels: '安全', closed: 3 },
    ],
  ],
};
