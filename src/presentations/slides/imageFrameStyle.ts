/*
 * Turns an item's stored picture settings into inline CSS for the frame.
 */
import type { CSSProperties } from 'react';
import type { SlideImageStyle, SlideItem } from '../../foundation/records/presentation';
import { isSet } from './slideTextStyle';

const placement = { left: 'start', center: 'center', right: 'end' } satisfies Record<
  NonNullable<SlideImageStyle['align']>,
  string
>;

/** The frame round an item's picture. What nobody has set is left to the style sheet. */
export function imageFrameStyle(record: Partial<SlideItem>): CSSProperties {
  const { width_percent: width, height_px: height, align, border } = record.image?.style ?? {};
  const borderWidth = border?.width ?? 0;
  // `||` treats a width of 0 like a missing one and gives 100%. A border width of 2 without a
  // style becomes solid, since CSS would otherwise draw no border; without a width the style is
  // `none`.
  return {
    width: `${width || 100}%`,
    height: height ? `${height}px` : undefined,
    borderWidth: `${borderWidth}px`,
    borderStyle: border?.style || (borderWidth > 0 ? 'solid' : 'none'),
    borderColor: border?.color || '#000000',
    borderRadius: isSet(border?.radius) ? `${border?.radius}px` : undefined,
    padding: `${border?.padding ?? 0}px`,
    boxSizing: 'border-box',
    backgroundColor: record.style?.background_color || 'transparent',
    justifySelf: placement[align ?? 'center'] ?? 'center',
  };
}
