/*
 * Turns the text and border styles kept with slides into looks for the pen. Most results are
 * partial on purpose: a setting that is missing or can't be read leaves its key out, so that
 * spreading the result over defaults doesn't wipe them. For an item's text, the item's letters are
 * merged with the part's own style first, then converted and laid over the theme's colours and the
 * caller's look.
 */
import type { SlideItem, SlideTextStyle } from '../../foundation/records/presentation';
import { holdsAny } from '../slides/slideTextStyle';
import { cssColorToPptx, pptxHexColor } from './pptxColor';
import type { PptxLine, PptxShadow, TextLook } from './pptxLook';
import type { PptxPalette } from './resolvePptxTheme';

type Style = SlideTextStyle | null | undefined;
type Border = SlideTextStyle['border'];

/**
 * A border radius of 12 becomes 0.12 inch, and 100 or more stays at 1.
 */
const largestRadius = 1;

/** In inches; undefined leaves the corners as they are. */
export const pptxRadius = (border: Border): number | undefined =>
  border?.radius === undefined || border.radius === null
    ? undefined
    : Math.min(largestRadius, border.radius / 100);

const dashType = (style: string | undefined): PptxLine['dashType'] => {
  if (style === 'dotted') return 'sysDot';
  return style === 'dashed' ? 'dash' : 'solid';
};

export function pptxLineFromBorder(border: Border, fallbackColor: string): PptxLine {
  const width = border?.width ?? 0;
  // No border still gives a complete line, fully transparent and of width 0. A style without a
  // width, such as "dashed" alone, ends here too.
  if (border?.style === 'none' || width <= 0) {
    return { color: fallbackColor, transparency: 100, width: 0 };
  }
  const color = pptxHexColor(border?.color, fallbackColor);
  return { color, width, dashType: dashType(border?.style) };
}

/** An item's box belongs to its card; its letters count for title and detail, which may differ. */
export function mergeItemTextStyle(itemStyle: Style, partStyle: Style): SlideTextStyle | undefined {
  // With no style at all the result is undefined, which pptxTextOptions turns into no options.
  if (!itemStyle && !partStyle) return undefined;
  const {
    background_color: _color,
    background_image_url: _picture,
    border: _border,
    ...letters
  } = itemStyle ?? {};
  // The part wins key by key, even with null: a null font_size in the part hides the item's size.
  // A border or background that the part sets itself is kept.
  return { ...letters, ...partStyle };
}

export const hasBoxStyle = (style: Style): boolean =>
  Boolean(style?.background_color || style?.background_image_url || holdsAny(style?.border));

function shadowLook(shadow: SlideTextStyle['text_shadow']): PptxShadow {
  const { offset_x: x = 0, offset_y: y = 0, blur_radius: blur = 0, color } = shadow ?? {};
  // Offsets to the right and down become an angle and a distance: 3 and 3 give 45 degrees and
  // about 4.24. An upward shadow, 0 and -2, gives -90, which the shift below turns into 270.
  const degrees = Math.round((Math.atan2(y, x) * 180) / Math.PI);
  return {
    color: pptxHexColor(color, '000000'),
    opacity: 0.6,
    blur,
    angle: (degrees + 360) % 360,
    distance: Math.hypot(x, y),
  };
}

function frameLook(border: Border): Partial<TextLook> {
  if (!holdsAny(border)) return {};
  const radius = pptxRadius(border);
  // The width of 1 stands before the border's own values, so a border with only a colour becomes
  // visible, while an explicit width of 0 still hides it.
  return {
    line: pptxLineFromBorder({ width: 1, ...border }, '000000'),
    ...(radius === undefined ? {} : { radius }),
    ...(border?.padding ? { margin: border.padding } : {}),
  };
}

/** Only what the style sets: spread it last, and it wins. */
export function pptxTextOptions(style: Style): Partial<TextLook> {
  if (!style) return {};
  const {
    background_image_url: picture,
    background_color: background,
    font_weight: weight,
  } = style;
  // The empty fallback marks a colour that can't be read, so its key is left out below and the
  // colour underneath stays.
  const color = cssColorToPptx(style.text_color, '');
  // Sizes go from pixels to points, 40 to 30. A picture takes precedence over a background colour.
  // Any weight sets bold outright, so 400 gives false and undoes a bold default, whereas italic,
  // underline and strike can only be switched on.
  return {
    ...(style.font_family && { font: style.font_family }),
    ...(style.font_size && { size: style.font_size * 0.75 }),
    ...(style.line_height && { lineSpacing: style.line_height }),
    ...(color && { color }),
    ...(picture && { picture }),
    ...(!picture && background && { fill: { color: cssColorToPptx(background, 'FFFFFF') } }),
    ...(style.font_style === 'italic' && { italic: true }),
    ...(weight && { bold: weight === 'bold' || Number(weight) >= 600 }),
    ...(style.underline && { underline: true }),
    ...(style.line_through && { strike: true }),
    ...(holdsAny(style.text_shadow) && { shadow: shadowLook(style.text_shadow) }),
    ...frameLook(style.border),
  };
}

/** An item's title or content as its theme has it, under `look` and what people set for it. */
export const itemTextLook = (
  { style, ...record }: Partial<SlideItem>,
  part: 'title' | 'content',
  palette: PptxPalette,
  look: Partial<TextLook> & { size: number },
): TextLook => ({
  ...(part === 'title' ? { bold: true, color: palette.text } : { color: palette.muted }),
  html: record[`${part}_html`],
  ...look,
  ...pptxTextOptions(mergeItemTextStyle(style, record[`${part}_style`])),
});
