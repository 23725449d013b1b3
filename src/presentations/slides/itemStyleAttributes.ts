/*
 * Turns the settings made for an item into data attributes and CSS custom properties on its
 * element. Three style records take part: the one for the whole item, the one for its title and
 * the one for its content. Flags tell which settings are in force, and the properties carry the
 * values, so a new setting needs both. Items without any setting get just their id.
 */
import type { CSSProperties } from 'react';
import type { SlideItem, SlideTextStyle } from '../../foundation/records/presentation';
import { cssImageValue } from './assetImage';
import {
  borderSpec,
  isSet,
  textDecorationLine,
  textShadowCss,
  textStyleToCss,
} from './slideTextStyle';

/**
 * A flag is either 'true' or absent, never 'false', so a selector need only ask whether the
 * attribute is there.
 */
type Flags = Record<`data-velmio-${string}`, 'true' | undefined>;

type ItemStyleAttributes = Flags & {
  'data-presentation-item-id': string | undefined;
  style?: CSSProperties;
};

/** What the style sheet reads where the flag of the same name is there. */
function properties(prefix: string, style: SlideTextStyle, textShadow: string) {
  const border = borderSpec(style);
  // The whole item's color is named `--velmio-item-text-color`, but the title's is
  // `--velmio-item-title-color`. The style rules have to use the same names.
  const color = prefix === '--velmio-item' ? 'text-color' : 'color';
  return {
    [`${prefix}-font-size`]: style.font_size ? `${style.font_size}px` : 'inherit',
    [`${prefix}-line-height`]: style.line_height || 'inherit',
    [`${prefix}-${color}`]: style.text_color || 'inherit',
    [`${prefix}-background-color`]: style.background_color || 'transparent',
    [`${prefix}-font-family`]: style.font_family || 'inherit',
    [`${prefix}-font-style`]: style.font_style || 'inherit',
    [`${prefix}-font-weight`]: style.font_weight || 'inherit',
    [`${prefix}-text-decoration-line`]: textDecorationLine(style),
    [`${prefix}-text-shadow`]: textShadowCss(style, textShadow),
    [`${prefix}-border-width`]: border.width,
    [`${prefix}-border-style`]: border.style,
    [`${prefix}-border-color`]: border.color,
    [`${prefix}-border-radius`]: border.radius,
    [`${prefix}-border-padding`]: border.padding,
    [`${prefix}-background-image`]: cssImageValue(style.background_image_url),
  };
}

function boxFlags(part: 'item' | 'title' | 'content', style: SlideTextStyle): [string, boolean][] {
  const border = borderSpec(style);
  // Padding has a flag of its own, apart from the one for the border, so either can be in force
  // without the other.
  return [
    [`${part}-border`, border.enabled],
    [`${part}-padding`, border.padding !== ''],
    [`${part}-shadow`, textShadowCss(style, '') !== ''],
  ];
}

/** What the whole item sets holds for its title and its content, too, unless it paints a box. */
function textFlags(
  part: 'title' | 'content',
  own: SlideTextStyle,
  whole: SlideTextStyle,
): [string, boolean][] {
  // With a size of 20 on the whole item and none on the title, the title's size flag is on while
  // its property says `inherit`, so the title follows the item.
  const either = (key: keyof SlideTextStyle) => isSet(own[key]) || isSet(whole[key]);
  // Decoration and backgrounds look at the part's own record alone. Otherwise a background on the
  // item would be painted again behind its title and its content.
  return [
    [`${part}-font-family`, either('font_family')],
    [`${part}-font-size`, either('font_size')],
    [`${part}-line-height`, either('line_height')],
    [`${part}-font-style`, either('font_style')],
    [`${part}-font-weight`, either('font_weight')],
    [`${part}-color`, either('text_color')],
    [`${part}-decoration`, Boolean(own.underline || own.line_through)],
    [`${part}-background-color`, isSet(own.background_color)],
    [`${part}-background-image`, cssImageValue(own.background_image_url) !== 'none'],
  ];
}

/** What the element of an item carries: its id, and the settings that people made for it. */
export function itemStyleAttributes(item: Partial<SlideItem>): ItemStyleAttributes {
  const id = { 'data-presentation-item-id': item.id };
  // A missing record and one without keys count alike below. A key with an empty value still
  // counts as a setting there and leads to the full set of properties.
  const whole = item.style ?? {};
  const title = item.title_style ?? {};
  const content = item.content_style ?? {};
  // Nearly all items: spares the browser 45 properties that nobody would read.
  if ([whole, title, content].every((style) => Object.keys(style).length === 0)) return id;

  const flags = [
    ...boxFlags('item', whole),
    ...boxFlags('title', title),
    ...boxFlags('content', content),
    ...textFlags('title', title, whole),
    ...textFlags('content', content, whole),
  ];
  // The custom properties only offer values to style rules, while `textStyleToCss` adds the whole
  // item's settings as real CSS on the element itself. Without a shadow of its own the item gets
  // `none`, but title and content get `inherit` and so keep the item's shadow.
  return {
    ...id,
    ...Object.fromEntries(
      flags.filter(([, isOn]) => isOn).map(([name]) => [`data-velmio-${name}`, 'true']),
    ),
    style: {
      ...properties('--velmio-item', whole, 'none'),
      ...properties('--velmio-item-title', title, 'inherit'),
      ...properties('--velmio-item-content', content, 'inherit'),
      ...textStyleToCss(whole),
    },
  };
}
