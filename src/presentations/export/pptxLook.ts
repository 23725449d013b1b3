/** In inches from the upper left corner of the page, which measures 13.333 x 7.5. */
export type Box = { x: number; y: number; w: number; h: number };

/** `transparency` from 0 to 100. */
export type PptxFill = { color: string; transparency?: number };

export type PptxLine = PptxFill & { width?: number; dashType?: 'solid' | 'dash' | 'sysDot' };

export type PptxShadow = {
  color: string;
  opacity: number;
  blur: number;
  angle: number;
  distance: number;
};

export type BoxLook = {
  fill: PptxFill;
  line?: PptxLine;
  /** Of its corners; 0 makes them square. */
  radius?: number;
};

/** Sizes in points. What is left out is plain body text that begins at the left, halfway down. */
export type TextLook = {
  size: number;
  color: string;
  font?: string;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  strike?: boolean;
  lineSpacing?: number;
  align?: 'left' | 'center' | 'right';
  anchor?: 'top' | 'middle';
  margin?: number;
  fill?: PptxFill;
  line?: PptxLine;
  radius?: number;
  shadow?: PptxShadow;
  /** Its formatted form, which takes the place of the plain text. */
  html?: string | null;
  /** A picture behind it, as a data address. */
  picture?: string;
};

export const pptxHeadingFont = 'Aptos Display';
export const pptxBodyFont = 'Aptos';
