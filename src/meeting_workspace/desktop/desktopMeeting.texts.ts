import type { Texts } from '../../foundation/ui_language/uiLanguage';
import type { HeaderNote } from '../desk/meetingFacts';

const en = {
  resumeMeeting: 'Resume meeting',
  stop: 'Stop',
  notes: {
    viewing: 'Viewing live transcript.',
    connecting: 'Connecting to live transcript...',
    transcribing: 'Audio is being transcribed.',
    onlyCreator: 'Only the meeting creator can record audio.',
  } satisfies Record<HeaderNote, string>,
  filterSpeaker: 'Filter by speaker',
  allSpeakers: 'All speakers',
  clearFilters: 'Clear transcript filters',
  clearFiltersHint: 'Clear filters',
  transcript: 'Transcript content',
};

const ja: typeof en = {
  resumeMeeting: '会議を再開',
  stop: '終わり',
  notes: {
    viewing: 'ライブ文字起こしを表示中です。',
    connecting: 'ライブ文字起こしに接続中...',
    transcribing: '音声を文字起こししています。',
    onlyCreator: '録音できるのは会議作成者のみです。',
  },
  filterSpeaker: '話者で絞り込む',
  allSpeakers: 'すべての話者',
  clearFilters: '文字起こしフィルターをクリア',
  clearFiltersHint: 'フィルターをクリア',
  transcript: '文字起こし内容',
};

const vi: typeof en = {
  resumeMeeting: 'Tiếp tục họp',
  stop: 'Kết thúc',
  notes: {
    viewing: 'Đang xem transcript realtime.',
    connecting: 'Đang kết nối transcript realtime...',
    transcribing: 'Audio đang được chuyển thành transcript.',
    onlyCreator: 'Chỉ người tạo cuộc họp mới được record.',
  },
  filterSpeaker: 'Lọc theo speaker',
  allSpeakers: 'Tất cả speaker',
  clearFilters: 'Xóa bộ lọc transcript',
  clearFiltersHint: 'Xóa bộ lọc',
  transcript: 'Nội dung transcript',
};

export const desktopMeetingTexts: Texts<typeof en> = { en, ja, vi };
