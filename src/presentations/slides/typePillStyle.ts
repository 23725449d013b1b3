import type { CSSProperties } from 'react';
import type { SlideTextStyle } from '../../foundation/records/presentation';
import { cssImageValue } from './assetImage';
import { borderSpec, isSet, textStyleToCss } from './slideTextStyle';

const pillBorderColor = 'var(--velmio-card-border, rgba(148, 163, 184, 0.24))';

/** The small label above a title stays a pill whatever people set for it. */
export function typePillStyle(style: SlideTextStyle | null | undefined): CSSProperties {
  const { enabled, width, style: line, padding } = borderSpec(style);
  const border = style?.border;
  const picture = cssImageValue(style?.background_image_url);
  const {
    fontFamily,
    fontSize,
    lineHeight,
    fontStyle,
    fontWeight,
    textDecorationLine,
    textShadow,
  } = textStyleToCss(style);
  return {
    fontFamily,
    fontSize,
    lineHeight,
    fontStyle,
    fontWeight,
    textDecorationLine,
    textShadow,
    color: style?.text_color || 'var(--velmio-icon, #fb923c)',
    // "background" would also take an address for a colour, and every visitor's browser call it.
    backgroundColor: style?.background_color || 'var(--velmio-card-bg, rgba(15, 23, 42, 0.58))',
    ...(picture !== 'none' && {
      backgroundImage: picture,
      backgroundPosition: 'center',
      backgroundRepeat: 'no-repeat',
      backgroundSize: 'cover',
    }),
    border: `${enabled ? width : '1px'} ${line} ${border?.color || pillBorderColor}`,
    borderRadius: isSet(border?.radius) ? `${border?.radius}px` : '999px',
    padding: padding || '9px 17px',
    boxSizing: 'border-box',
  };
}
