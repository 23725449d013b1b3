import { formatShortDateTime } from '../../foundation/format/dates';
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';

export type KnowledgeState = 'success' | 'warning' | 'error' | 'loading';

export type KnowledgeStatus = { state: KnowledgeState; label: string; detail: string };

const stages = {
  unreadable: 'error',
  ready: 'success',
  basic: 'warning',
  failed: 'error',
  preparing: 'loading',
  queued: 'loading',
} satisfies Record<string, KnowledgeState>;

type Stage = keyof typeof stages;

const labels: Texts<Record<Stage, string>> = {
  en: {
    unreadable: 'Parse error',
    ready: 'Ready',
    basic: 'Basic search',
    failed: 'Knowledge update error',
    preparing: 'Preparing',
    queued: 'Queued',
  },
  ja: {
    unreadable: '読取エラー',
    ready: '利用可能',
    basic: '基本検索',
    failed: 'ナレッジ更新エラー',
    preparing: '準備中',
    queued: '待機中',
  },
  vi: {
    unreadable: 'Lỗi đọc file',
    ready: 'Đã sẵn sàng',
    basic: 'Tìm kiếm cơ bản',
    failed: 'Lỗi cập nhật tri thức',
    preparing: 'Đang chuẩn bị',
    queued: 'Đang chờ',
  },
};

const details: Texts<Record<Stage, string> & { readySince: (date: string) => string }> = {
  en: {
    unreadable:
      'The document content could not be read. Please check the file format or source file.',
    ready: 'Available to the project assistant',
    readySince: (date) => `Available to the project assistant since ${date}`,
    basic: 'The document was read, but semantic project assistant search is not optimized yet.',
    failed:
      'The document is not ready for the project assistant yet. The system will retry or may need review.',
    preparing: 'Reading the document and updating the project assistant',
    queued: 'The project assistant will refresh in about 10 seconds',
  },
  ja: {
    unreadable: '資料の内容を読み取れませんでした。形式または元ファイルを確認してください。',
    ready: 'プロジェクトアシスタントで利用できます',
    readySince: (date) => `プロジェクトアシスタントに反映済み: ${date}`,
    basic:
      '資料は読み取り済みですが、プロジェクトアシスタントの意味検索はまだ最適化されていません。',
    failed:
      '資料はまだプロジェクトアシスタントで利用できません。システムが再試行するか、確認が必要です。',
    preparing: '資料を読み取り、プロジェクトアシスタントを更新しています',
    queued: '約10秒後にプロジェクトアシスタントへ反映されます',
  },
  vi: {
    unreadable: 'Không thể đọc nội dung tài liệu. Vui lòng kiểm tra lại định dạng hoặc file gốc.',
    ready: 'Sẵn sàng cho trợ lý dự án',
    readySince: (date) => `Sẵn sàng cho trợ lý dự án từ ${date}`,
    basic: 'Tài liệu đã được đọc, nhưng trợ lý dự án chưa có tìm kiếm ngữ nghĩa tối ưu.',
    failed:
      'Tài liệu chưa sẵn sàng cho trợ lý dự án. Hệ thống sẽ thử lại hoặc cần kiểm tra thủ công.',
    preparing: 'Đang đọc tài liệu và cập nhật trợ lý dự án',
    queued: 'Trợ lý dự án sẽ cập nhật sau khoảng 10 giây',
  },
};

type Progress = Pick<ProjectDocument, 'ingestion_status' | 'vector_status' | 'vector_synced_at'>;

function stageOf({ ingestion_status: ingestion, vector_status: vector }: Progress): Stage {
  if (ingestion === 'error') return 'unreadable';
  if (vector === 'synced') return 'ready';
  if (vector === 'lexical') return 'basic';
  if (vector === 'error') return 'failed';
  return ingestion === 'processing' || vector === 'processing' ? 'preparing' : 'queued';
}

/** How far a document is on its way to the project assistant. */
export function documentKnowledgeStatus(document: Progress, language: UiLanguage): KnowledgeStatus {
  const stage = stageOf(document);
  const { [stage]: detail, readySince } = details[language];
  const syncedAt = document.vector_synced_at;
  return {
    state: stages[stage],
    label: labels[language][stage],
    detail:
      stage === 'ready' && syncedAt ? readySince(formatShortDateTime(syncedAt, language)) : detail,
  };
}
