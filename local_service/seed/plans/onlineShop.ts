import type { IssuesSeed } from './PlanSeed.ts';

/** A project without a plan, where issues are discussed all the same. */
export const onlineShopIssues: IssuesSeed = {
  labels: [
    ['search', '#2563eb'],
    ['invoices', '#059669'],
  ],
  milestones: [],
  firstNumber: 11,
  issues: [
    [
      1.4,
      'yuki',
      'bug',
      'Drawing numbers with a slash are not found',
      {
        text: 'Searching for `A-204/7` finds nothing, `A-204` finds all of them.',
        to: 'tom yuki',
        labels: 'search',
        comments: [['yuki', 1.2, 'Tom, do customers type the slash at all?', 'tom']],
      },
    ],
    [
      3,
      'minh',
      'question',
      'May a customer pay two orders by one invoice?',
      { to: 'tom', labels: 'invoices' },
    ],
    [8, 'ngoc', 'support', 'Tồn kho của kho thứ hai chưa cập nhật', { to: 'minh', closed: 7 }],
    [15, 'tom', 'testing', 'Order a part that is out of stock', { to: 'ngoc', closed: 12 }],
  ],
};
