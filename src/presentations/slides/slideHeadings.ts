import { twoDigits } from '../../foundation/format/twoDigits';
import type { Slide } from '../../foundation/records/presentation';
import type { SlideLayout } from './layouts';
import { slideLabels } from './slideLabels';

/** The small label above a title: its fixed beginning, and the part that may be rich text. */
export function sectionLabel(slide: Slide, layout: SlideLayout): { lead: string; text: string } {
  if (layout === 'cover') return { lead: '', text: 'Velmio Presentation' };
  const text = slide.type || (layout === 'closing' ? 'Next' : 'Content');
  return { lead: `${twoDigits(slide.index)} · `, text };
}

/** What a visual is called: on its own heading, if it has one, and by a screen reader. */
export const visualLabel = (slide: Slide): string => slide.visual_title || slide.type || 'Velmio';

export const valueHeading = (slide: Slide): string =>
  slide.visual_title || slideLabels(slide).valueCreated;
