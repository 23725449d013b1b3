/*
 * Turns a stored text style into CSS, leaving out whatever the style doesn't set so that the theme
 * shows through. textStyleToCss does the whole job: it copies the simple fields and asks
 * textDecorationLine, textShadowCss and borderSpec for the compound ones. Each of these three
 * answers even without a style, with a neutral value that textStyleToCss recognises and skips.
 * They keep no state, so callers may use them singly, as the pill does with borderSpec.
 */
import type { CSSProperties } from 'react';
import type { SlideTextStyle } from '../../foundation/records/presentation';
import { cssImageValue } from './assetImage';

type Border = NonNullable<SlideTextStyle['border']>;

/** A border with nothing left open; without any setting it is there but can't be seen. */
export type BorderSpec = {
  enabled: boolean;
  width: string;
  style: string;
  color: string;
  radius: string;
  padding: string;
};

/**
 * Zero and false count as set, so a width or radius of 0 is a choice of its own and not a gap to
 * fill.
 */
export const isSet = (value: unknown): boolean =>
  value !== undefined && value !== null && value !== '';

export const holdsAny = (record: object | null | undefined): boolean =>
  Object.values(record ?? {}).some(isSet);

/**
 * 0 gives "0px" and 12 gives "12px"; only a missing value takes the fallback.
 */
const pixels = (value: number | undefined, fallback: string): string =>
  isSet(value) ? `${value}px` : fallback;

export function borderSpec(style: SlideTextStyle | null | undefined): BorderSpec {
  const border: Border = style?.border ?? {};
  // One setting of any kind turns the whole border on: { radius: 8 } gives 1px solid currentColor
  // with corners of 8px.
  const enabled = holdsAny(border);
  return {
    enabled,
    width: enabled ? pixels(border.width, '1px') : '0px',
    style: (enabled && border.style) || 'solid',
    color: enabled ? border.color || 'currentColor' : 'transparent',
    radius: pixels(border.radius, '0px'),
    padding: pixels(border.padding, ''),
  };
}

export function textShadowCss(
  style: SlideTextStyle | null | undefined,
  fallback = 'inherit',
): string {
  const shadow = style?.text_shadow;
  // An object whose fields are all empty counts as no shadow.
  if (!shadow || !holdsAny(shadow)) return fallback;
  const { offset_x: x, offset_y: y, blur_radius: blur, color } = shadow;
  // Gaps are filled singly: an offset_x of 2 alone gives "2px 0px 0px currentColor".
  return `${x || 0}px ${y || 0}px ${blur || 0}px ${color || 'currentColor'}`;
}

/**
 * Both lines can apply at once, as "underline line-through"; "inherit" means that neither is on.
 */
export function textDecorationLine(style: SlideTextStyle | null | undefined): string {
  const lines = [style?.underline && 'underline', style?.line_through && 'line-through'];
  return lines.filter(Boolean).join(' ') || 'inherit';
}

/** Only what the style sets: all else keeps the look of the theme. */
export function textStyleToCss(style: SlideTextStyle | null | undefined): CSSProperties {
  const css: CSSProperties = {};
  if (!style) return css;
  if (style.font_family) css.fontFamily = style.font_family;
  if (style.font_size) css.fontSize = `${style.font_size}px`;
  if (style.line_height) css.lineHeight = style.line_height;
  if (style.font_style) css.fontStyle = style.font_style;
  if (style.font_weight) css.fontWeight = style.font_weight;
  const decoration = textDecorationLine(style);
  if (decoration !== 'inherit') css.textDecorationLine = decoration;
  // The empty fallback, in place of "inherit", keeps the property out of the result when there is
  // no shadow.
  const shadow = textShadowCss(style, '');
  if (shadow) css.textShadow = shadow;
  if (style.text_color) css.color = style.text_color;
  if (style.background_color) css.backgroundColor = style.background_color;
  const border = borderSpec(style);
  if (border.enabled) {
    css.borderWidth = border.width;
    css.borderStyle = border.style;
    css.borderColor = border.color;
    css.borderRadius = border.radius;
    css.boxSizing = 'border-box';
  }
  if (border.padding) css.padding = border.padding;
  const picture = cssImageValue(style.background_image_url);
  // The separate background properties leave the colour set above in force behind the picture.
  if (picture !== 'none') {
    css.backgroundImage = picture;
    css.backgroundPosition = 'center';
    css.backgroundRepeat = 'no-repeat';
    css.backgroundSize = 'cover';
  }
  return css;
}
