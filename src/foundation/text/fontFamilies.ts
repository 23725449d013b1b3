/** Stored on the server in people's text styles and compared letter by letter: never reword a value. */
export const defaultFontFamily =
  'Inter, ui-sans-serif, system-ui, -apple-system, BlinkMacSystemFont, "Segoe UI", sans-serif';

/** The families that a text style can choose from; the first is the default. */
export const fontFamilyOptions: readonly { label: string; value: string }[] = [
  { label: 'Inter / System', value: defaultFontFamily },
  {
    label: 'System UI',
    value: 'system-ui, -apple-system, BlinkMacSystemFont, "Segoe UI", sans-serif',
  },
  { label: 'Arial', value: 'Arial, Helvetica, sans-serif' },
  { label: 'Noto Sans', value: '"Noto Sans", Arial, sans-serif' },
  { label: 'Noto Sans JP', value: '"Noto Sans JP", "Noto Sans", Arial, sans-serif' },
  { label: 'Noto Serif', value: '"Noto Serif", Georgia, serif' },
  { label: 'Georgia', value: 'Georgia, "Times New Roman", serif' },
  { label: 'Courier New', value: '"Courier New", monospace' },
];

const selfHostedFontFamily =
  'var(--font-inter-self-hosted), var(--font-noto-sans-jp-self-hosted), ' +
  'var(--font-noto-sans-kr-self-hosted), ui-sans-serif, system-ui, sans-serif';

/** The family to apply for a stored one: the default stands for the fonts that come with the app. */
export const resolveFontFamily = (value: string): string =>
  value.trim() === defaultFontFamily ? selfHostedFontFamily : value;
