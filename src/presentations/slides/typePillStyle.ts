/*
 * Builds the pill's CSS by laying fixed defaults over the general text style.
 */
import type { CSSProperties } from 'react';
import type { SlideTextStyle } from '../../foundation/records/presentation';
import { borderSpec, isSet, textStyleToCss } from './slideTextStyle';

/** The small label above a title stays a pill whatever people set for it. */
export function typePillStyle(style: SlideTextStyle | null | undefined): CSSProperties {
  const { enabled, width, style: line, padding } = borderSpec(style);
  // Read directly because borderSpec has already filled the gaps: its "0px" can't tell a radius of
  // 0, which gives square corners here, from none at all, which gives 999px.
  const border = style?.border;
  // The general style is spread first so that the pill's values below win; moved to the end, it
  // could override them.
  return {
    ...textStyleToCss(style),
    color: style?.text_color || 'var(--velmio-icon, #fb923c)',
    backgroundColor: style?.background_color || 'var(--velmio-card-bg, rgba(15, 23, 42, 0.58))',
    borderWidth: enabled ? width : '1px',
    borderStyle: line,
    borderColor: border?.color || 'var(--velmio-card-border, rgba(148, 163, 184, 0.24))',
    borderRadius: isSet(border?.radius) ? `${border?.radius}px` : '999px',
    padding: padding || '9px 17px',
    boxSizing: 'border-box',
  };
}
