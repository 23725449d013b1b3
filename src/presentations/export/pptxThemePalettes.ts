/*
 * Holds the fixed colours of each presentation theme, looked up by theme id when a slide's palette
 * is resolved. The values serve as fallbacks that are passed on unchecked, so they must already
 * have the form the writer takes.
 */
import type { presentationThemes } from '../slides/themes';

/** Colours of a theme as the PowerPoint writer takes them: six capital hex digits without "#". */
export type PptxThemeColours = {
  bg: string;
  bg2: string;
  /**
   * Colours the pill's text and the rules under headings; a readable iconColor in the slide's
   * design replaces it.
   */
  accent: string;
  accent2: string;
  /**
   * A readable textColor in the design replaces this and muted alike, so titles and subtitles then
   * share one colour.
   */
  text: string;
  muted: string;
  surface: string;
  surfaceStrong: string;
  border: string;
  /**
   * Chooses between looks, not only colours: pills are filled with white on light themes and with
   * surfaceStrong on dark ones, and panels differ in transparency.
   */
  isLight: boolean;
};

/**
 * The check at the end ties the keys to the theme ids: a theme added without a palette fails to
 * compile, as does a palette for an unknown theme.
 */
export const pptxThemePalettes = {
  executive_navy: {
    bg: '07111F',
    bg2: '101A2D',
    accent: 'FB923C',
    accent2: '2563EB',
    text: 'EDF4FF',
    muted: 'B8C7DC',
    surface: '111827',
    surfaceStrong: '0F172A',
    border: '334155',
    isLight: false,
  },
  cobalt_ink: {
    bg: '06112F',
    bg2: '102C63',
    accent: '38BDF8',
    accent2: '2563EB',
    text: 'EFF6FF',
    muted: 'BFDBFE',
    surface: '111827',
    surfaceStrong: '0F172A',
    border: '334155',
    isLight: false,
  },
  emerald_grid: {
    bg: '061B16',
    bg2: '12372E',
    accent: '34D399',
    accent2: '0F766E',
    text: 'ECFDF5',
    muted: 'A7F3D0',
    surface: '10231F',
    surfaceStrong: '071A16',
    border: '2D6A5A',
    isLight: false,
  },
  cyber_teal: {
    bg: '001F24',
    bg2: '042F35',
    accent: '22D3EE',
    accent2: '14B8A6',
    text: 'ECFEFF',
    muted: 'A5F3FC',
    surface: '09272E',
    surfaceStrong: '041820',
    border: '1C6170',
    isLight: false,
  },
  midnight_violet: {
    bg: '12091F',
    bg2: '2A1647',
    accent: 'C084FC',
    accent2: 'EC4899',
    text: 'FAF5FF',
    muted: 'D8B4FE',
    surface: '211633',
    surfaceStrong: '160C26',
    border: '5B3A7D',
    isLight: false,
  },
  cloud_blue: {
    bg: 'EAF4FF',
    bg2: 'DBEAFE',
    accent: '2563EB',
    accent2: 'FB923C',
    text: '0F172A',
    muted: '475569',
    surface: 'F8FAFC',
    surfaceStrong: 'FFFFFF',
    border: 'C7DDFB',
    isLight: true,
  },
  mint_white: {
    bg: 'E8FFF8',
    bg2: 'CCFBF1',
    accent: '0F766E',
    accent2: '14B8A6',
    text: '0F172A',
    muted: '475569',
    surface: 'F8FFFC',
    surfaceStrong: 'FFFFFF',
    border: 'B8E7DC',
    isLight: true,
  },
  pearl_rose: {
    bg: 'FFF1F3',
    bg2: 'FFE4E6',
    accent: 'E11D48',
    accent2: 'FB7185',
    text: '111827',
    muted: '4B5563',
    surface: 'FFFBFC',
    surfaceStrong: 'FFFFFF',
    border: 'F7C8D0',
    isLight: true,
  },
  warm_paper: {
    bg: 'F4EADB',
    bg2: 'EFE4CF',
    accent: 'D94F2F',
    accent2: '7B8F60',
    text: '231F1B',
    muted: '5F5549',
    surface: 'FFFCF6',
    surfaceStrong: 'FFFFFF',
    border: 'E0C7AA',
    isLight: true,
  },
} satisfies Record<(typeof presentationThemes)[number]['id'], PptxThemeColours>;
