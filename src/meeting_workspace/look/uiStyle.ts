import { isRecord } from '../../foundation/isRecord';
import { defaultFontFamily } from '../../foundation/text/fontFamilies';
import type { StoredTextStyles } from './storedTextStyle';

/** What an account keeps about texts. Size and family are only carried along. */
export type UiStyle = StoredTextStyles & { font_size: number; font_family: string };

/** Reads the `ui_style` of an account, which may be missing. */
export function readUiStyle(stored: unknown): UiStyle {
  const { font_size, font_family, transcript, translation }: Record<string, unknown> = isRecord(
    stored,
  )
    ? stored
    : {};
  return {
    font_size: typeof font_size === 'number' ? font_size : 14,
    font_family: typeof font_family === 'string' ? font_family : defaultFontFamily,
    transcript,
    translation,
  };
}
