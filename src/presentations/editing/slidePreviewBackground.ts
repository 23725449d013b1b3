import type { CSSProperties } from 'react';
import type { DesignConfig } from '../../foundation/records/presentation';
import { cssImageValue } from '../slides/assetImage';
import { slideDesignFor, slideThemePreset } from '../slides/themes';

/** What lies behind a slide and around it. */
export function slidePreviewBackground(
  config: DesignConfig | null | undefined,
  slideIndex: number,
): CSSProperties {
  const design = slideDesignFor(config, slideIndex);
  const { background } = slideThemePreset(design);
  const picture = cssImageValue(design.backgroundImage);
  const veil = 'linear-gradient(rgba(7, 17, 31, 0.62), rgba(7, 17, 31, 0.76))';
  return {
    backgroundImage: picture === 'none' ? background : `${veil}, ${picture}, ${background}`,
    backgroundPosition: 'center',
    backgroundSize: 'cover',
    backgroundRepeat: 'no-repeat',
  };
}
