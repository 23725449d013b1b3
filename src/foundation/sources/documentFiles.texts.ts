/*
 * Builds the message for refused files in the language of the interface: the names are joined with
 * commas and put into that language's sentence. The files aren't checked here, so callers pass
 * only the refused ones.
 */
import type { Texts, UiLanguage } from '../ui_language/uiLanguage';

const unsupportedFormat: Texts<(names: string) => string> = {
  en: (names) =>
    `Unsupported document format: ${names}. Please choose PDF, Word, Excel, PowerPoint, image, text, or source-code files.`,
  ja: (names) =>
    `対応していない資料形式です: ${names}。PDF、Word、Excel、PowerPoint、画像、テキスト/ソースコードを選択してください。`,
  vi: (names) =>
    `Không hỗ trợ định dạng tài liệu: ${names}. Vui lòng chọn PDF, Word, Excel, PowerPoint, hình ảnh hoặc file text/source code.`,
};

/** Names the files that a project doesn't take. */
export const unsupportedDocumentFormatMessage = (
  files: readonly { name: string }[],
  language: UiLanguage,
): string => unsupportedFormat[language](files.map(({ name }) => name).join(', '));
