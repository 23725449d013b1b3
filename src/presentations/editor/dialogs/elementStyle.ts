import type { CSSProperties } from 'react';
import { isRecord } from '../../../foundation/isRecord';
import type {
  SlideImageStyle,
  SlideItem,
  SlideTextStyle,
} from '../../../foundation/records/presentation';
import { textStyleToCss } from '../../slides/slideTextStyle';
import type { SlideItemScope } from '../../editing/slideItems';

/** What can be set for a text, or for the picture of an item. */
export type ElementStyle = SlideTextStyle & SlideImageStyle;

const textFields = {
  item: 'style',
  title: 'title_style',
  content: 'content_style',
} as const;

/** Lays a change over a style; what is undefined is taken away. Border and shadow keep their rest. */
export function patchStyle<Style extends object>(
  style: Style | undefined,
  patch: Partial<Style>,
): Style {
  const patched: Record<string, unknown> = { ...style };
  for (const [key, value] of Object.entries(patch)) {
    const former = patched[key];
    if (value === undefined) delete patched[key];
    else patched[key] = isRecord(value) ? patchStyle(isRecord(former) ? former : {}, value) : value;
  }
  return patched as Style; // only keys of the patch were set
}

export const styleOf = (item: Partial<SlideItem>, scope: SlideItemScope): ElementStyle =>
  (scope === 'image' ? item.image?.style : item[textFields[scope]]) ?? {};

/** Items without a picture have nowhere to keep its look. */
export function withStyle<Item extends Partial<SlideItem>>(
  item: Item,
  scope: SlideItemScope,
  style: ElementStyle,
): Item {
  if (scope !== 'image') return { ...item, [textFields[scope]]: style };
  return item.image ? { ...item, image: { ...item.image, style } } : item;
}

/** The look that an element has before anybody changes it. */
export type ElementDefaults = {
  defaultElementStyle?: CSSProperties;
  defaultBackgroundColor?: string;
  defaultBorder?: { width: number; style: string; color: string };
  defaultTextColor?: string;
};

export function sampleTextCss(
  style: SlideTextStyle,
  { defaultElementStyle: element, defaultBorder, defaultTextColor }: ElementDefaults,
): CSSProperties {
  const border = style.border && { ...defaultBorder, ...style.border };
  const css = textStyleToCss({ ...style, border });
  // Else a border without a radius of its own would take the round ends from the label.
  if (border?.radius === undefined) delete css.borderRadius;
  return {
    ...element,
    ...css,
    color: style.text_color || element?.color || defaultTextColor,
    fontSize: css.fontSize ?? element?.fontSize ?? '24px',
    fontWeight: css.fontWeight ?? element?.fontWeight ?? 700,
  };
}
