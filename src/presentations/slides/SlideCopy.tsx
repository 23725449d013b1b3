/*
 * Renders the opening texts of a slide. Each one goes through RichText, so a formatted form that
 * isn't blank wins over the plain text. The heading is drawn even when the title is empty, while
 * an empty or null subtitle leaves out its whole paragraph.
 */
import type { Slide } from '../../foundation/records/presentation';
import { revealItemClass } from './revealItemClass';
import { RichText } from './RichText';
import { sectionLabel } from './slideHeadings';
import type { SlideLayout } from './layouts';
import { textStyleToCss } from './slideTextStyle';
import { typePillStyle } from './typePillStyle';

/** The label, the title and the subtitle with which each slide begins. */
export function SlideCopy({ slide, layout }: { slide: Slide; layout: SlideLayout }) {
  // `lead` stays outside RichText, so a formatted type replaces `text` alone.
  const { lead, text } = sectionLabel(slide, layout);
  const rise = revealItemClass('rise');
  return (
    <>
      <div className={`velmio-section-label ${rise}`} style={typePillStyle(slide.type_style)}>
        {lead}
        <RichText html={slide.type_html} text={text} />
      </div>
      <h1 className={rise} style={textStyleToCss(slide.title_style)}>
        <RichText html={slide.title_html} text={slide.title} />
      </h1>
      {slide.subtitle && (
        <p className={`velmio-slide-subtitle ${rise}`} style={textStyleToCss(slide.subtitle_style)}>
          <RichText html={slide.subtitle_html} text={slide.subtitle} />
        </p>
      )}
    </>
  );
}
