/*
 * Describes a Vietnamese project as plain data: a plan in three phases, and the issues raised
 * around it. Days are relative to today, so the project stays in mid-course whenever it is loaded:
 * the first phase is done, the second under way, the third ahead. Column titles are translated,
 * while tasks name their column by a fixed id such as `in_progress`.
 */
import { usualColumns } from '../../plan/usualColumns.ts';
import type { IssuesSeed, PlanSeed } from './PlanSeed.ts';

/** Here the sample account is a plain member who manages one task. */
export const farmTraceabilityPlan: PlanSeed = {
  title: 'Kế hoạch truy xuất nguồn gốc',
  firstDay: -14,
  lastDay: 40,
  columns: usualColumns(['Chưa làm', 'Đang làm', 'Kiểm tra', 'Hoàn thành']),
  gaps: ['Chưa rõ hợp tác xã nào sẽ dùng thử đầu tiên.'],
  risks: ['Mùa mưa có thể làm chậm việc dán mã tại vườn.'],
  phases: [
    {
      title: 'Khảo sát',
      lead: 'huy',
      tasks: [
        ['Gặp ba hợp tác xã', -12, -4, 'done', 'huy vy', 20],
        ['Chọn thông tin in trên nhãn', -8, -1, 'done', 'ngoc', 10],
      ],
    },
    {
      title: 'Ứng dụng quét mã',
      lead: 'minh',
      tasks: [
        [
          'Quét mã khi không có mạng',
          -7,
          3,
          'in_progress',
          'minh',
          36,
          { progress: 55, priority: 'high', managers: 'tom' },
        ],
        ['Hiện giấy chứng nhận', -2, 5, 'in_progress', 'tom', 14, { progress: 25 }],
        ['Bản tiếng Nhật cho nhà nhập khẩu', 4, 11, 'todo', 'vy', 12],
      ],
    },
    {
      title: 'Dùng thử tại vườn',
      lead: 'vy',
      tasks: [
        ['In năm nghìn nhãn', 6, 9, 'todo', 'ngoc', 4],
        ['Hướng dẫn nông dân dán nhãn', 10, 17, 'todo', 'vy huy', 24],
        ['Thu thập góp ý sau hai tuần', 25, 32, 'todo', '', 12],
      ],
    },
  ],
};

/**
 * Code `2.1` is the first task of the second phase, scanning without a network. Label names may
 * contain blanks, which is why commas separate them, while person ids are separated by blanks. The
 * milestone is due on day 17, when the farmers' instruction in the third phase ends. The last
 * issue was opened 6 days ago and closed 4 days ago, so it was open for two.
 */
export const farmTraceabilityIssues: IssuesSeed = {
  labels: [
    ['ứng dụng', '#7c3aed'],
    ['nhãn in', '#d97706'],
  ],
  milestones: [['Dùng thử', 17, 'Hai mươi hộ dán nhãn trong một vụ.']],
  issues: [
    [
      0.4,
      'minh',
      'bug',
      'Không quét được nhãn bị ướt',
      {
        text: 'Ba trong mười nhãn không đọc được sau cơn mưa.',
        to: 'minh tom',
        labels: 'ứng dụng, nhãn in',
        milestone: 'Dùng thử',
        code: '2.1',
        comments: [['vy', 0.3, 'Mình sẽ hỏi nhà in về loại giấy khác.']],
      },
    ],
    [
      2,
      'vy',
      'question',
      'Ngày thu hoạch ghi theo ngày âm hay dương?',
      { to: 'ngoc', labels: 'nhãn in' },
    ],
    [6, 'huy', 'support', 'Xin danh sách hộ dân của hợp tác xã', { to: 'huy', closed: 4 }],
  ],
};
