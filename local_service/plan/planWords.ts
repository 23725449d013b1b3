/*
 * Gives the fixed wording of a plan in each language of the interface. The Record over UiLanguage
 * makes the type check fail when a language is added there but not here. The texts are plain data,
 * apart from newTask, which builds a title around words it is given.
 */
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage.ts';

/**
 * The first string names the phase and the rest are its steps, however many there are.
 */
type Phase = [title: string, ...steps: string[]];

type PlanWords = {
  /**
   * A tuple of four, so a language can't leave out a column or add one; the position alone tells
   * which column a word is for.
   */
  title: string;
  /** The steps that tasks go through. */
  columns: [todo: string, inProgress: string, review: string, done: string];
  /**
   * The three languages have the same shape, five phases with two steps each. The type doesn't
   * enforce this, so change them together.
   */
  phases: Phase[];
  risks: string[];
  gap: string;
  newTask: (words: string) => string;
};

/** What every plan has, whatever it is about. */
export const planWords: Record<UiLanguage, PlanWords> = {
  en: {
    title: 'Project plan',
    columns: ['To do', 'In progress', 'Review', 'Done'],
    phases: [
      ['Preparation', 'Agree on goals and scope', 'Collect what is still missing'],
      ['Design', 'Draft the solution', 'Go through the draft with the team'],
      ['Build', 'Build the first version', 'Prepare data and access'],
      ['Test', 'Test with real cases', 'Correct what was found'],
      ['Handover', 'Train everybody involved', 'Go live and watch closely'],
    ],
    risks: ['People who know the daily work may be away during the test.'],
    gap: 'Estimates are taken from similar work and need a second look.',
    // Expects words without a full stop at the end; proposeChanges cuts it off, so "Check the
    // scales." becomes "Follow up: Check the scales".
    newTask: (words) => `Follow up: ${words}`,
  },
  ja: {
    title: 'プロジェクト計画',
    columns: ['未着手', '進行中', 'レビュー', '完了'],
    phases: [
      ['準備', '目的と範囲を決める', '不足している情報を集める'],
      ['設計', '解決案をまとめる', 'チームで案を確認する'],
      ['構築', '最初の版を作る', 'データと権限を用意する'],
      ['テスト', '実際の業務で試す', '見つかった点を直す'],
      ['引き渡し', '関係者に説明する', '本番を開始して見守る'],
    ],
    risks: ['テスト期間中、現場に詳しい担当者が不在になる可能性があります。'],
    gap: '見積は似た作業をもとにしているため、見直しが必要です。',
    newTask: (words) => `対応: ${words}`,
  },
  vi: {
    title: 'Kế hoạch dự án',
    columns: ['Chưa làm', 'Đang làm', 'Kiểm tra', 'Hoàn thành'],
    phases: [
      ['Chuẩn bị', 'Thống nhất mục tiêu và phạm vi', 'Thu thập thông tin còn thiếu'],
      ['Thiết kế', 'Phác thảo giải pháp', 'Cùng nhóm xem lại bản phác thảo'],
      ['Xây dựng', 'Làm phiên bản đầu tiên', 'Chuẩn bị dữ liệu và quyền truy cập'],
      ['Kiểm thử', 'Thử với tình huống thật', 'Sửa những điểm đã phát hiện'],
      ['Bàn giao', 'Hướng dẫn mọi người liên quan', 'Vận hành chính thức và theo dõi sát'],
    ],
    risks: ['Người nắm rõ công việc hằng ngày có thể vắng mặt trong thời gian kiểm thử.'],
    gap: 'Ước tính dựa trên công việc tương tự và cần xem lại.',
    newTask: (words) => `Theo dõi: ${words}`,
  },
};
