import { layoutVariants, type SlideVariant } from '../slides/layouts';

/** The names are English in every language, like the effects they stand for. */
export const slideTransitions = [
  { value: 'fade', label: 'Fade' },
  { value: 'slide', label: 'Slide' },
  { value: 'zoom', label: 'Zoom' },
  { value: 'convex', label: 'Convex' },
  { value: 'concave', label: 'Concave' },
  { value: 'none', label: 'None' },
] as const;

export const slideFontFamilies = [
  'Inter',
  'Arial',
  'Helvetica',
  'Georgia',
  'Times New Roman',
  'Courier New',
  'Verdana',
  'Tahoma',
  'Trebuchet MS',
  'Noto Sans',
  'Noto Serif',
  'Roboto',
  'Montserrat',
] as const;

const variantsAt = (place: 3 | 4): ReadonlySet<SlideVariant> =>
  new Set(Object.values(layoutVariants).map((variants) => variants[place]));

/** Of each layout, the fourth variant is drawn like a magazine, the fifth like a game. */
export const editorialVariants = variantsAt(3);
export const playfulVariants = variantsAt(4);
