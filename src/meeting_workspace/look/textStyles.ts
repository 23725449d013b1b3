import type { CSSProperties } from 'react';
import { isRecord } from '../../foundation/isRecord';
import { resolveFontFamily } from '../../foundation/text/fontFamilies';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { RecordingTheme } from './useRecordingTheme';

/** How one kind of transcript text looks; null leaves a property to the screen. */
export type TranscriptTextStyle = {
  /** Whether texts of this kind are shown at all. */
  display: boolean;
  /** Whether the text has a background. */
  background: boolean;
  background_color: string | null;
  /** In pixels. */
  font_size: number | null;
  color: string | null;
  bold: boolean;
  italic: boolean;
  font_family: string | null;
  /** A multiple of the font size. */
  line_height: number | null;
};

export const defaultTranscriptStyle: TranscriptTextStyle = {
  display: true,
  background: true,
  background_color: null,
  font_size: null,
  color: null,
  bold: true,
  italic: false,
  font_family: null,
  line_height: null,
};

export const defaultTranslationStyle: TranscriptTextStyle = {
  ...defaultTranscriptStyle,
  bold: false,
  italic: true,
};

/** The `rem` of the style sheets in pixels, as the browser's settings have it. */
const rem = () => parseFloat(getComputedStyle(document.documentElement).fontSize) || 16;

/** What the style sheets draw where a style sets nothing: the settings show it. */
export const unsetTextStyle = (theme: RecordingTheme, language: UiLanguage) => ({
  font_size: Math.round(0.9375 * rem()),
  line_height: language === 'ja' ? 1.7 : 1.5,
  ...(theme === 'dark'
    ? { color: '#e3e7ee', background_color: '#222833' }
    : { color: '#1f2937', background_color: '#eff2f8' }),
});

const isFlag = (value: unknown) => typeof value === 'boolean';
const isText = (value: unknown) => value === null || typeof value === 'string';
const isNumber = (value: unknown) => value === null || Number.isFinite(value);

const fieldChecks: Record<keyof TranscriptTextStyle, (value: unknown) => boolean> = {
  display: isFlag,
  background: isFlag,
  background_color: isText,
  font_size: isNumber,
  color: isText,
  bold: isFlag,
  italic: isFlag,
  font_family: isText,
  line_height: isNumber,
};

/** The defaults, replaced by all usable stored fields. A stored null counts as a value. */
export function mergeTextStyle(
  defaults: TranscriptTextStyle,
  stored: unknown,
): TranscriptTextStyle {
  if (!isRecord(stored)) return { ...defaults };
  const usable = Object.entries(fieldChecks).filter(([field, isValid]) => isValid(stored[field]));
  return { ...defaults, ...Object.fromEntries(usable.map(([field]) => [field, stored[field]])) };
}

/** Style properties for an element with such a text. The screen itself must heed `display`. */
export function transcriptStyleToCss(style?: TranscriptTextStyle | null): CSSProperties {
  if (!style) return {};
  const css: CSSProperties = {
    fontWeight: style.bold ? 700 : 400,
    fontStyle: style.italic ? 'italic' : 'normal',
  };
  if (style.font_size !== null) css.fontSize = `${style.font_size}px`;
  if (style.color) css.color = style.color;
  if (style.font_family) css.fontFamily = style.font_family;
  if (style.line_height !== null) css.lineHeight = style.line_height;
  if (!style.background) {
    Object.assign(css, {
      background: 'transparent',
      border: 'none',
      borderRadius: '0',
      padding: '0',
    });
  } else if (style.background_color) css.backgroundColor = style.background_color;
  return css;
}

/** The same as `transcriptStyleToCss`, with the app's own fonts in place of the default list. */
export const shownTextStyle = (style: TranscriptTextStyle): CSSProperties =>
  transcriptStyleToCss({
    ...style,
    font_family: style.font_family && resolveFontFamily(style.font_family),
  });
