/*
 * Defines two versions of one project's plan, the current one for two yards and an earlier one for
 * Osaka alone. Both use the same `columns` array, so a change to a column reaches both, and a
 * task's column id has to be one of its five. Two columns carry rules of their own: `yard_test` is
 * entered only through an issue, and `sign_off` has to be passed before `done`. The rest is plain
 * data, with days counted from today and tasks referred to by the code of their place, such as
 * `2.5` for the fifth task of the second phase.
 */
import type { PlanSeed } from './PlanSeed.ts';

/** With a column that only an issue opens, and one that nobody may pass by. */
const columns: PlanSeed['columns'] = [
  { id: 'todo', title: 'To do', color: 'slate', sort_order: 0, kind: 'todo', create_issue: false },
  {
    id: 'in_progress',
    title: 'In progress',
    color: 'blue',
    sort_order: 1,
    kind: 'in_progress',
    create_issue: false,
  },
  {
    id: 'yard_test',
    title: 'Yard test',
    color: 'violet',
    sort_order: 2,
    kind: 'review',
    create_issue: true,
    issue_only_transition: true,
  },
  {
    id: 'sign_off',
    title: 'Sign-off',
    sort_order: 3,
    kind: 'review',
    create_issue: false,
    required: true,
    required_for_status_ids: ['done'],
  },
  // As older plans have it: without a kind, and with the former name of `create_issue`.
  { id: 'done', title: 'Done', color: 'green', sort_order: 4, require_note: false },
];

/**
 * Proposals have to agree with the tasks they name. The pending one for `2.6` starts from that
 * task's present title and 12 hours; the applied one for `2.1` went from 32 to 24, and the task
 * already has 24; the dismissed one for `4.5` left Kenji as the only assignee. `late` compares
 * with the baseline locked 12 days ago: `2.6` ends on day 12 and is 2 late, so the baseline had
 * day 10. Zero means no delay, null a task added after the baseline. Inserting a task shifts the
 * codes behind it, in `see` and in the proposals.
 */
export const harbourPlan: PlanSeed = {
  title: 'Rollout of the shared board',
  firstDay: -24,
  lastDay: 62,
  columns,
  baselineDaysAgo: 12,
  gaps: [
    'Nobody has said yet who answers the night line during the first week.',
    'The estimate for the driver app assumes that both stores accept it at once.',
  ],
  risks: [
    'Typhoon season may close Hai Phong for two days during training.',
    'The scale’s supplier answers slowly; a spare interface card is on order.',
  ],
  phases: [
    {
      title: 'Preparation',
      lead: 'tom',
      tasks: [
        ['Walk both yards with the night shift', -22, -18, 'done', 'nadia', 16],
        ['Agree on one set of container states', -19, -5, 'done', 'minh vy', 12],
        ['Order eleven wall screens', -17, -4, 'done', 'tom', 4, { late: 2 }],
        ['夜間シフトへの聞き取り', -13, -6, 'done', 'yuki', 10, { skills: 'research' }],
        ['Decide what the old board may still do', -9, -2, 'done', 'aiko', 6],
      ],
    },
    {
      title: 'Osaka yard',
      lead: 'aiko',
      tasks: [
        ['Mount screens at the gate and the scale', -13, -5, 'done', 'kenji', 24],
        ['Connect the weighbridge', -11, -2, 'done', 'minh', 40, { late: 3, see: '2.1' }],
        [
          'Day shift works with the new board',
          -8,
          -1,
          'sign_off',
          'kenji aiko',
          30,
          {
            text: 'Old and new board side by side for three days, then the new one alone.',
            progress: 90,
            managers: 'aiko',
            priority: 'high',
            see: '2.1 2.2',
            late: 1,
          },
        ],
        [
          'フォークリフト通路の表示を直す',
          -6,
          -2,
          'in_progress',
          'kenji',
          8,
          { progress: 60, skills: 'safety', late: 2 },
        ],
        [
          'Night shift follows',
          0,
          7,
          'in_progress',
          'aiko yuki',
          36,
          {
            text: 'Two people cover gate and scale between two and four. They start with the screen at the scale only.',
            progress: 20,
            priority: 'high',
            managers: 'kenji',
            supporters: 'nadia',
            see: '2.3',
            late: 2,
            checklist: [
              ['Print the list of radio phrases', true],
              ['Set the screens to the dark theme', true],
              ['Walk through a shift without the old board', false],
              ['Agree on who may call the day shift', false],
            ],
            comments: [
              ['aiko', 0.4, 'The first night went well. Two trucks were entered twice.'],
              ['kenji', 0.9, 'The screen at the scale is too bright after ten. I dim it today.'],
            ],
          },
        ],
        ['Measure waiting times for a week', 5, 12, 'todo', 'yuki', 12, { late: 2 }],
        ['Switch off the old board', 13, 14, 'todo', 'tom', 3, { see: '2.5 2.6', late: 0 }],
      ],
    },
    {
      title: 'Hai Phong yard',
      lead: 'minh',
      tasks: [
        ['Kéo cáp và lắp màn hình', -10, -3, 'yard_test', 'vy', 32, { progress: 80, late: 1 }],
        [
          'Cold storage: plugs and temperature readings',
          -5,
          3,
          'in_progress',
          'minh',
          28,
          {
            progress: 45,
            priority: 'urgent',
            blocked: 'The supplier has not sent the interface card yet.',
            managers: 'minh',
            late: 4,
          },
        ],
        ['Train two groups of dispatchers', 2, 11, 'todo', 'vy', 24, { skills: 'đào-tạo' }],
        ['Thử bảng mới song song với bảng cũ', 9, 18, 'todo', 'vy minh', 40, { see: '3.3' }],
        ['Both shifts work with the new board', 19, 30, 'todo', '', 40, { see: '3.4' }],
        ['Rehearse a typhoon day', 22, 23, 'todo', 'nadia', 8, { late: null }],
      ],
    },
    {
      title: 'Driver app',
      lead: 'yuki',
      tasks: [
        ['Questions to forty-eight drivers', -14, -9, 'done', 'yuki', 10],
        ['Third draft of the screens', -7, -1, 'yard_test', 'yuki', 26, { progress: 85 }],
        // Lena has left the project.
        ['Arrival times on the phone', -2, 6, 'in_progress', 'minh lena', 44, { progress: 35 }],
        ['Read gate calls aloud in three languages', 4, 12, 'todo', 'yuki', 0],
        ['Try the app with ten drivers', 13, 20, 'todo', 'kenji', 16, { see: '4.2 4.3' }],
        ['Release it in both stores', 24, 28, 'todo', '', 6],
      ],
    },
    {
      title: 'Training and handbook',
      lead: 'nadia',
      tasks: [
        [
          'One page for the wall, in three languages',
          -4,
          1,
          'in_progress',
          'nadia tom',
          8,
          { progress: 75, priority: 'high' },
        ],
        ['Bộ từ ngữ dùng chung cho bộ đàm', -3, 4, 'yard_test', 'vy', 9, { progress: 70 }],
        ['新人向けの三十分講習', 8, 15, 'todo', 'aiko', 14, { skills: 'operations' }],
        ['Film the hand-over between shifts', 16, 21, 'todo', 'nadia', 12, { priority: 'low' }],
        ['Handbook for the night shift', 20, 40, 'todo', 'nadia', 30, { see: '2.5' }],
      ],
    },
    {
      title: 'Season start',
      lead: 'tom',
      tasks: [
        ['The steering committee decides', 30, 30, 'todo', 'tom', 2, { priority: 'high' }],
        ['Freeze changes for the peak weeks', 34, 36, 'todo', 'minh', 4],
        ['Extra shifts for the first week', 36, 43, 'todo', 'aiko vy', 10, { late: null }],
        ['Close the contract of the old board', 44, 45, 'todo', 'tom', 3],
        ['Compare claims with last year', 50, 58, 'todo', 'nadia', 18],
        ['Thank everybody', 61, 62, 'todo', '', 2, { priority: 'low' }],
      ],
    },
  ],
  proposals: [
    {
      code: '2.6',
      status: 'pending',
      reason:
        'Trucks wait longest between two and four, which a week of day shifts would not show.',
      changes: {
        title: ['Measure waiting times for a week', 'Measure waiting times for a week, nights too'],
        estimated_hours: [12, 20],
      },
      source: [
        'Night shift interviews.md',
        'Trucks wait longest between two and four, when one person covers gate and scale.',
      ],
    },
    {
      status: 'pending',
      reason: 'If the network fails, dispatchers need the printed list, and nobody keeps it.',
      changes: { title: [null, 'Print the bay list every evening'], estimated_hours: [null, 3] },
      source: [
        'Risk list.md',
        'If the yard network fails, dispatchers fall back to radio and the printed list.',
      ],
    },
    {
      code: '2.1',
      status: 'applied',
      reason: 'The quote allows all screens in two nights.',
      changes: { estimated_hours: [32, 24] },
      source: [
        'Screen mounting quote.pdf',
        'Eleven screens can be mounted in two nights without closing a gate.',
      ],
    },
    {
      code: '4.5',
      status: 'dismissed',
      reason: 'Half of the drivers can’t use a phone in the cab.',
      changes: { assignee_user_ids: [['kenji'], ['kenji', 'vy']] },
      source: ['運転手アンケート.xlsx', 'スマートフォンを運転席で使える,31,17'],
    },
  ],
};

/** The first version, before Hai Phong joined. */
export const harbourFirstPlan: PlanSeed = {
  title: 'Osaka only',
  firstDay: -44,
  lastDay: 20,
  columns,
  gaps: [],
  risks: ['Hai Phong would keep its own board for another year.'],
  phases: [
    {
      title: 'Osaka yard',
      lead: 'aiko',
      tasks: [
        ['Choose a board', -44, -36, 'done', 'tom', 20],
        ['Mount screens', -30, -20, 'in_progress', 'kenji', 24, { progress: 50 }],
        ['Train both shifts', -10, 6, 'todo', 'aiko', 30],
        ['Switch off the old board', 18, 20, 'todo', 'tom', 3],
      ],
    },
  ],
};
