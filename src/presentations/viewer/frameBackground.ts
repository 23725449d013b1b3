import type { CSSProperties } from 'react';
import type { SlideDesign } from '../../foundation/records/presentation';
import { cssImageValue } from '../slides/assetImage';
import { slideThemePreset } from '../slides/themes';

const pictureVeil = 'linear-gradient(rgba(7, 17, 31, 0.62), rgba(7, 17, 31, 0.76))';
const noPicture = 'linear-gradient(transparent, transparent)';

/** What surrounds the shown slide: its picture under a veil, over its theme. */
export function frameBackground(design: SlideDesign): CSSProperties {
  const picture = cssImageValue(design.backgroundImage);
  const front = picture === 'none' ? noPicture : `${pictureVeil}, ${picture}`;
  return {
    backgroundImage: `${front}, ${slideThemePreset(design).background}`,
    backgroundPosition: 'center',
    backgroundSize: 'cover',
    backgroundRepeat: 'no-repeat',
  };
}
