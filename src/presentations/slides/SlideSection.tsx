/*
 * Builds the outer shell of a slide: a section for the slide engine around a div for the style
 * sheet. Tone, colours and background come from the slide design, the class names from layout and
 * variant. The content handed in stands between the background layer and the page number.
 */
import type { ReactNode } from 'react';
import { twoDigits } from '../../foundation/format/twoDigits';
import type { Slide, SlideDesign } from '../../foundation/records/presentation';
import { classNames } from '../../foundation/widgets/classNames';
import { cleanAssetUrl } from './assetImage';
import { visualFirstLayouts, type SlideLayout, type SlideVariant } from './layouts';
import { slideLanguage } from './slideLabels';
import { canEnginePaint, slideColors, slideThemeVariables } from './slideThemeVariables';
import { defaultSlideTransition, transitionSpeed } from './slideTransition';

type SlideSectionProps = {
  slide: Slide;
  /**
   * Stands after the slash of the page number: slide 3 of 12 reads "03 / 12".
   */
  total: number;
  layout: SlideLayout;
  variant: SlideVariant;
  slideDesign: SlideDesign;
  children: ReactNode;
};

/** What the slide engine reads is on the section, what the style sheet reads on its first child. */
export function SlideSection({
  slide,
  total,
  layout,
  variant,
  slideDesign,
  children,
}: SlideSectionProps) {
  // An empty address, or one that canEnginePaint turns down, leaves out all four picture
  // attributes, because spreading an empty string or false adds nothing.
  const picture = cleanAssetUrl(slideDesign.backgroundImage);
  const { tone, sectionColor } = slideColors(slideDesign);
  // An empty transition counts as unset and takes the default. A reveal mode other than 'manual',
  // also a missing one, gives the class for 'auto'.
  return (
    <section
      data-transition={slideDesign.transition || defaultSlideTransition(slide, layout, variant)}
      data-transition-speed={transitionSpeed(layout, variant)}
      data-background-color={sectionColor}
      {...(picture &&
        canEnginePaint(picture) && {
          'data-background-image': picture,
          'data-background-size': 'cover',
          'data-background-position': 'center',
          'data-background-repeat': 'no-repeat',
        })}
    >
      <div
        className={classNames(
          'velmio-template-slide',
          `velmio-layout-${layout}`,
          `velmio-variant-${variant}`,
          `velmio-reveal-${slideDesign.revealMode === 'manual' ? 'manual' : 'auto'}`,
          visualFirstLayouts.has(layout) && 'velmio-visual-first',
        )}
        lang={slideLanguage(slide)}
        data-velmio-tone={tone}
        data-velmio-slide-index={slide.index}
        style={slideThemeVariables(slideDesign)}
      >
        <div className="velmio-slide-bg" />
        {children}
        <div className="velmio-page-num">
          {twoDigits(slide.index)} / {twoDigits(total)}
        </div>
      </div>
    </section>
  );
}
