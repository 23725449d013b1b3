import type { SlideDesign } from '../../foundation/records/presentation';
import { pptxThemePalettes, type PptxThemeColours } from './pptxThemePalettes';
import { presentationThemes } from '../slides/themes';
import { pptxHexColor } from './pptxColor';

export type PptxPalette = PptxThemeColours & { id: string };

/** The colours of one slide in the file: its theme's, and those that its design sets itself. */
export function resolvePptxTheme(design: SlideDesign | null | undefined): PptxPalette {
  const theme =
    presentationThemes.find(({ id }) => id === design?.backgroundPreset) ?? presentationThemes[0];
  const colours = pptxThemePalettes[theme.id];
  return {
    ...colours,
    id: theme.id,
    text: pptxHexColor(design?.textColor, colours.text),
    muted: pptxHexColor(design?.textColor, colours.muted),
    accent: pptxHexColor(design?.iconColor, colours.accent),
  };
}
