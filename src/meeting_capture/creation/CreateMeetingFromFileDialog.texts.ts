import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Create meeting from file',
  description:
    'Upload an audio file. The system will automatically create a transcript and save it as a meeting.',
  chooseFile: 'Choose audio file',
  create: 'Create meeting',
};

const ja: typeof en = {
  title: 'ファイルから会議を作成',
  description:
    '音声ファイルをアップロードすると、システムが自動的に文字起こしを作成し、会議として保存します。',
  chooseFile: '音声ファイルを選択',
  create: '会議を作成',
};

const vi: typeof en = {
  title: 'Tạo cuộc họp từ file',
  description: 'Tải file audio lên, Hệ thống sẽ tự động tạo transcript và lưu như một cuộc họp.',
  chooseFile: 'Chọn file audio',
  create: 'Tạo cuộc họp',
};

export const createMeetingFromFileTexts: Texts<typeof en> = { en, ja, vi };
