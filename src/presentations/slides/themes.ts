/*
 * Holds the colour themes of slides and finds which theme and which stored design belong to a
 * slide. A caller first gets the slide's design from slideDesignFor and then passes it to
 * slideThemePreset, which looks up the theme by the design's backgroundPreset. Both lookups always
 * return something: an unknown or missing theme gives the first of the list, a slide without a
 * design gives a shared empty one. The themes are plain constants that slideThemeVariables turns
 * into CSS variables.
 */
import type { DesignConfig, SlideDesign } from '../../foundation/records/presentation';

/** One colour theme of a slide; colours and backgrounds are CSS values. */
export type ThemePreset = {
  /**
   * Also used as a key outside this list: the table of dark siblings and the grid colour of
   * cyber_teal refer to it. A stored id that no longer matches a theme silently falls back to the
   * default.
   */
  id: string;
  /**
   * Dark themes have pale text and light ones have dark text. Over a picture, the light ones hand
   * over to a dark sibling, which is found by id and not by this field.
   */
  tone: 'dark' | 'light';
  /**
   * Several gradients in one value. CSS paints the first on top, so the opaque linear gradient has
   * to come last or it would hide the glows. It isn't used for the surface when the slide has a
   * picture; a veil takes its place.
   */
  background: string;
  /** One plain colour for the slide engine's own background. */
  sectionColor: string;
  /**
   * Colours icons and badge text as well, unless the design brings its own iconColor.
   */
  accent: string;
  /**
   * Stays the theme's own even when the design sets a text or icon colour.
   */
  label: string;
  /**
   * Gives way to the design's textColor. Once that is set, the theme is also kept over a picture
   * instead of being swapped for a dark sibling.
   */
  text: string;
  /**
   * With a textColor in the design, this is replaced by that colour with "cc" added, which in
   * eight-digit hex means 80% opacity.
   */
  muted: string;
  /**
   * Partly transparent in every theme, so the background shimmers through the cards.
   */
  surface: string;
  /**
   * The less transparent partner of surface, for strong cards and badges: 0.72 against 0.58 in
   * executive_navy, for example.
   */
  surfaceStrong: string;
  border: string;
};

/** The first one is the default. Decks store the ids. */
export const presentationThemes = [
  {
    id: 'executive_navy',
    tone: 'dark',
    background:
      'radial-gradient(circle at 18% 14%, rgba(37, 99, 235, 0.3), transparent 32%), radial-gradient(circle at 78% 76%, rgba(249, 115, 22, 0.2), transparent 34%), linear-gradient(135deg, #081220, #101a2d 48%, #07111f)',
    sectionColor: '#07111f',
    accent: '#fb923c',
    label: '#fed7aa',
    text: '#edf4ff',
    muted: '#b8c7dc',
    surface: 'rgba(15, 23, 42, 0.58)',
    surfaceStrong: 'rgba(8, 15, 28, 0.72)',
    border: 'rgba(148, 163, 184, 0.16)',
  },
  {
    id: 'cobalt_ink',
    tone: 'dark',
    background:
      'radial-gradient(circle at 12% 16%, rgba(59, 130, 246, 0.38), transparent 34%), radial-gradient(circle at 80% 72%, rgba(34, 211, 238, 0.2), transparent 34%), linear-gradient(135deg, #06112f, #102c63 48%, #020817)',
    sectionColor: '#06112f',
    accent: '#38bdf8',
    label: '#bae6fd',
    text: '#eff6ff',
    muted: '#bfdbfe',
    surface: 'rgba(15, 23, 42, 0.58)',
    surfaceStrong: 'rgba(8, 15, 28, 0.72)',
    border: 'rgba(148, 163, 184, 0.16)',
  },
  {
    id: 'emerald_grid',
    tone: 'dark',
    background:
      'radial-gradient(circle at 18% 16%, rgba(16, 185, 129, 0.32), transparent 34%), radial-gradient(circle at 78% 74%, rgba(45, 212, 191, 0.2), transparent 34%), linear-gradient(135deg, #061b16, #12372e 48%, #07111f)',
    sectionColor: '#061b16',
    accent: '#34d399',
    label: '#a7f3d0',
    text: '#ecfdf5',
    muted: '#a7f3d0',
    surface: 'rgba(15, 23, 42, 0.58)',
    surfaceStrong: 'rgba(8, 15, 28, 0.72)',
    border: 'rgba(148, 163, 184, 0.16)',
  },
  {
    id: 'cyber_teal',
    tone: 'dark',
    background:
      'radial-gradient(circle at 18% 16%, rgba(34, 211, 238, 0.32), transparent 30%), radial-gradient(circle at 78% 46%, rgba(20, 184, 166, 0.28), transparent 32%), radial-gradient(circle at 70% 84%, rgba(6, 182, 212, 0.16), transparent 36%), linear-gradient(135deg, #001f24, #042f35 48%, #020617)',
    sectionColor: '#001f24',
    accent: '#22d3ee',
    label: '#67e8f9',
    text: '#ecfeff',
    muted: '#a5f3fc',
    surface: 'rgba(5, 28, 34, 0.68)',
    surfaceStrong: 'rgba(3, 18, 24, 0.82)',
    border: 'rgba(34, 211, 238, 0.2)',
  },
  {
    id: 'midnight_violet',
    tone: 'dark',
    background:
      'radial-gradient(circle at 16% 14%, rgba(168, 85, 247, 0.34), transparent 34%), radial-gradient(circle at 82% 76%, rgba(236, 72, 153, 0.2), transparent 34%), radial-gradient(circle at 58% 34%, rgba(59, 130, 246, 0.12), transparent 32%), linear-gradient(135deg, #12091f, #2a1647 50%, #070712)',
    sectionColor: '#12091f',
    accent: '#c084fc',
    label: '#e9d5ff',
    text: '#faf5ff',
    muted: '#d8b4fe',
    surface: 'rgba(30, 18, 50, 0.66)',
    surfaceStrong: 'rgba(19, 10, 34, 0.82)',
    border: 'rgba(192, 132, 252, 0.18)',
  },
  {
    id: 'cloud_blue',
    tone: 'light',
    background:
      'radial-gradient(circle at 18% 14%, rgba(59, 130, 246, 0.18), transparent 34%), radial-gradient(circle at 78% 76%, rgba(14, 165, 233, 0.14), transparent 34%), linear-gradient(135deg, #f8fbff, #dbeafe 52%, #ffffff)',
    sectionColor: '#eaf4ff',
    accent: '#2563eb',
    label: '#1d4ed8',
    text: '#0f172a',
    muted: '#475569',
    surface: 'rgba(255, 255, 255, 0.72)',
    surfaceStrong: 'rgba(248, 250, 252, 0.86)',
    border: 'rgba(37, 99, 235, 0.16)',
  },
  {
    id: 'mint_white',
    tone: 'light',
    background:
      'radial-gradient(circle at 18% 14%, rgba(20, 184, 166, 0.18), transparent 34%), radial-gradient(circle at 78% 76%, rgba(16, 185, 129, 0.13), transparent 34%), linear-gradient(135deg, #f7fffb, #ccfbf1 50%, #ffffff)',
    sectionColor: '#e8fff8',
    accent: '#0f766e',
    label: '#0f766e',
    text: '#0f172a',
    muted: '#475569',
    surface: 'rgba(255, 255, 255, 0.72)',
    surfaceStrong: 'rgba(240, 253, 250, 0.86)',
    border: 'rgba(15, 118, 110, 0.16)',
  },
  {
    id: 'pearl_rose',
    tone: 'light',
    background:
      'radial-gradient(circle at 18% 14%, rgba(244, 63, 94, 0.16), transparent 34%), radial-gradient(circle at 78% 76%, rgba(251, 113, 133, 0.12), transparent 34%), linear-gradient(135deg, #fff7fb, #ffe4e6 50%, #ffffff)',
    sectionColor: '#fff1f3',
    accent: '#e11d48',
    label: '#be123c',
    text: '#111827',
    muted: '#4b5563',
    surface: 'rgba(255, 255, 255, 0.72)',
    surfaceStrong: 'rgba(255, 241, 242, 0.86)',
    border: 'rgba(225, 29, 72, 0.16)',
  },
  {
    id: 'warm_paper',
    tone: 'light',
    background:
      'radial-gradient(circle at 18% 12%, rgba(221, 83, 49, 0.16), transparent 34%), radial-gradient(circle at 82% 86%, rgba(123, 143, 96, 0.16), transparent 36%), linear-gradient(135deg, #f4eadb, #efe4cf 48%, #f9f5ea)',
    sectionColor: '#f4eadb',
    accent: '#d94f2f',
    label: '#b74329',
    text: '#231f1b',
    muted: '#5f5549',
    surface: 'rgba(255, 252, 246, 0.78)',
    surfaceStrong: 'rgba(255, 252, 246, 0.9)',
    border: 'rgba(185, 112, 80, 0.2)',
  },
] as const satisfies ThemePreset[];

/**
 * Compares ids exactly. Moving another theme to the top of the list would change the look of every
 * slide that has no known backgroundPreset.
 */
export const slideThemePreset = (design: SlideDesign | null | undefined): ThemePreset =>
  presentationThemes.find(({ id }) => id === design?.backgroundPreset) ?? presentationThemes[0];

/**
 * Shared by all slides without a design, so it must never be written to. A fresh {} on each call
 * would look like a change to whatever compares designs by identity.
 */
const noDesign: SlideDesign = {};

/** By the slide's number, never by its place. Always the same object while nothing changes. */
export const slideDesignFor = (
  config: DesignConfig | null | undefined,
  slideIndex: number,
): SlideDesign => config?.slides?.[slideIndex] ?? noDesign;
