import type { CSSProperties } from 'react';
import type { SlideDesign } from '../../foundation/records/presentation';
import { cleanAssetUrl } from './assetImage';
import { presentationThemes, slideThemePreset, type ThemePreset } from './themes';

/** Over a slide's picture, so that texts can be read. */
export const pictureVeil = 'linear-gradient(rgba(7, 17, 31, 0.62), rgba(7, 17, 31, 0.76))';

/** The dark theme whose colours a light one takes over a picture, where its own would vanish. */
const darkSiblings: Record<string, string> = {
  cloud_blue: 'cobalt_ink',
  mint_white: 'emerald_grid',
  pearl_rose: 'midnight_violet',
  warm_paper: 'executive_navy',
};

/** The theme whose colours the texts and cards of a slide have. */
export function slideColors(design: SlideDesign): ThemePreset {
  const preset = slideThemePreset(design);
  if (!cleanAssetUrl(design.backgroundImage) || design.textColor) return preset;
  return presentationThemes.find(({ id }) => id === darkSiblings[preset.id]) ?? preset;
}

/** The slide engine splits addresses at commas and encodes their "%" once more. */
export const canEnginePaint = (address: string): boolean => !/[,%]/.test(address);

/** The colours that the style sheet paints a slide with. */
export function slideThemeVariables(design: SlideDesign): CSSProperties {
  const colors = slideColors(design);
  const icon = design.iconColor || colors.accent;
  return {
    '--velmio-slide-surface': cleanAssetUrl(design.backgroundImage)
      ? pictureVeil
      : slideThemePreset(design).background,
    '--velmio-text': design.textColor || colors.text,
    '--velmio-muted': design.textColor ? `${design.textColor}cc` : colors.muted,
    '--velmio-icon': icon,
    '--velmio-chosen-icon': design.iconColor || undefined,
    '--velmio-accent': icon,
    '--velmio-label': colors.label,
    '--velmio-card-bg': colors.surface,
    '--velmio-card-strong-bg': colors.surfaceStrong,
    '--velmio-card-border': colors.border,
    '--velmio-badge-bg': colors.surfaceStrong,
    '--velmio-badge-text': icon,
    '--velmio-grid-color':
      colors.id === 'cyber_teal' ? 'rgba(34, 211, 238, 0.12)' : 'rgba(148, 163, 184, 0.08)',
  } as CSSProperties; // React's type knows no custom properties
}
