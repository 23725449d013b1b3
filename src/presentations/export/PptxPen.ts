import type PptxGenJS from 'pptxgenjs';
import { readInlinedImage } from './inlinedImage';
import type { PptxPictures } from './PptxPictures';
import {
  type Box,
  type BoxLook,
  pptxBodyFont,
  type PptxFill,
  type PptxShadow,
  type TextLook,
} from './pptxLook';
import { firstFont, type PptxRun, richHtmlToPptxRuns } from './richHtmlToPptxRuns';
import { sizeWithin } from './textSize';

/** The writer knows no soft edges: this name asks for them when the file is finished. */
export const glowName = 'Glow';

type PictureFit = 'contain' | 'cover' | 'fill';

type PictureLook = {
  fit?: PictureFit;
  /** Left out where the picture only decorates. */
  alt?: string;
};

/** Other characters than these make the page unreadable for PowerPoint. */
export const readableText = (text: string): string =>
  text.replace(/[\t-\r]+/g, ' ').replace(/[\p{Cc}\p{Surrogate}\ufffe\uffff]/gu, '');

/** The writer puts the name into the page as it comes. */
const fontFace = (families: string): string => firstFont(families).replace(/[<>&]/g, '');

const underlined = { style: 'sng' } as const;

/** For the writer, 0 means that a number is missing. */
const shadowOptions = ({ color, opacity, blur, angle, distance }: PptxShadow) => ({
  type: 'outer' as const,
  color,
  opacity,
  blur: blur || 0.01,
  angle: angle || 1,
  offset: distance || 0.01,
});

/** PowerPoint refuses pages with letters beyond these sizes. */
const legalSize = (size: number): number => Math.min(4000, Math.max(1, size || 12));

const runOptions = (run: PptxRun, scale: number): PptxGenJS.TextPropsOptions => ({
  breakLine: run.breaks,
  bold: run.bold,
  italic: run.italic,
  underline: run.underline ? underlined : undefined,
  strike: run.strike ? 'sngStrike' : undefined,
  color: run.color,
  highlight: run.highlight,
  fontFace: run.font && fontFace(run.font),
  fontSize: run.size && legalSize(run.size * scale),
});

const sharpestCorner = 0.25;

/** Corners that stay corners: the writer's own would turn a large panel into a pill. */
const defaultRadius = ({ w, h }: Box): number => Math.min(sharpestCorner, Math.min(w, h) / 6);

/** The largest box of the picture's own shape within another. */
function containedBox({ x, y, w, h }: Box, size: { width: number; height: number }): Box {
  const scale = Math.min(w / size.width, h / size.height);
  const width = size.width * scale;
  const height = size.height * scale;
  return { x: x + (w - width) / 2, y: y + (h - height) / 2, w: width, h: height };
}

/**
 * Draws on one page of the file. All that the PowerPoint writer needs to be told in its own way
 * stands here. It changes the options that it gets, so every call makes new ones.
 */
export class PptxPen {
  readonly #page: PptxGenJS.Slide;
  readonly #pictures: PptxPictures;
  readonly #locale: string;

  constructor(page: PptxGenJS.Slide, pictures: PptxPictures, locale: string) {
    this.#page = page;
    this.#pictures = pictures;
    this.#locale = locale;
  }

  box(area: Box, { fill, line, radius = defaultRadius(area) }: BoxLook): void {
    this.#page.addShape(radius ? 'roundRect' : 'rect', {
      ...area,
      fill: { ...fill },
      line: line && { ...line },
      rectRadius: radius,
    });
  }

  ellipse(area: Box, { fill, line }: Omit<BoxLook, 'radius'>): void {
    this.#page.addShape('ellipse', { ...area, fill: { ...fill }, line: line && { ...line } });
  }

  /** A light that fades towards its edge. */
  glow(area: Box, fill: PptxFill): void {
    this.#page.addShape('ellipse', { ...area, fill: { ...fill }, objectName: glowName });
  }

  /** From a point to the right. */
  line(x: number, y: number, width: number, color: string, thickness = 1.5): void {
    this.#page.addShape('line', { x, y, w: width, h: 0, line: { color, width: thickness } });
  }

  text(text: string | null | undefined, area: Box, look: TextLook): void {
    const plain = readableText(text ?? '').trim();
    if (!plain) return;
    if (look.picture) this.picture(look.picture, area, { fit: 'cover' });
    const pieces = richHtmlToPptxRuns(look.html);
    const drawn = pieces.map((piece) => piece.text).join('') || plain;
    const wanted = legalSize(look.size);
    const size = sizeWithin(drawn, wanted, { ...area, lineSpacing: look.lineSpacing });
    const runs = pieces.map((piece) => ({
      text: readableText(piece.text),
      options: runOptions(piece, size / wanted),
    }));
    this.#page.addText(runs.length > 0 ? runs : plain, {
      ...area,
      fontFace: fontFace(look.font ?? pptxBodyFont),
      fontSize: size,
      bold: look.bold,
      italic: look.italic,
      underline: look.underline ? underlined : undefined,
      strike: look.strike ? 'sngStrike' : undefined,
      color: look.color,
      align: look.align ?? 'left',
      valign: look.anchor ?? 'middle',
      fit: 'shrink',
      margin: look.margin ?? 0.08,
      lineSpacingMultiple: look.lineSpacing,
      fill: look.fill && { ...look.fill },
      line: look.line && { ...look.line },
      shadow: look.shadow && shadowOptions(look.shadow),
      // Only this shape has corners to be rounded.
      shape: look.radius ? 'roundRect' : 'rect',
      rectRadius: look.radius,
      lang: this.#locale,
    });
  }

  /** Draws a data address of `inlineImageAsDataUrl`, and nothing for any other. */
  picture(address: string, area: Box, { fit = 'contain', alt = '' }: PictureLook = {}): void {
    const image = readInlinedImage(address);
    if (!image) return;
    const { width, height } = image;
    // The writer crops by the proportions that it is told, not by those of the picture.
    const longest = Math.max(width, height);
    const options = {
      contain: containedBox(area, image),
      fill: area,
      cover: {
        ...area,
        w: width / longest,
        h: height / longest,
        sizing: { type: 'cover' as const, w: area.w, h: area.h },
      },
    };
    this.#page.addImage({
      ...options[fit],
      data: this.#pictures.standIn(address, image),
      altText: alt && readableText(alt),
    });
  }
}
