import { isRecord } from '../../foundation/isRecord';
import { defaultFontFamily } from '../../foundation/text/fontFamilies';
import type { StoredTextStyles } from './storedTextStyle';

/** The text settings of an account. Size and family are only carried along when it is saved. */
export type UiStyle = StoredTextStyles & { font_size: number; font_family: string };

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
