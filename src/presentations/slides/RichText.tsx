import type { ReactNode } from 'react';
import type { Slide } from '../../foundation/records/presentation';
import { sanitizeSlideHtml } from './sanitizeSlideHtml';
import { visualLabel } from './slideHeadings';
import type { PlannedItem } from './slidePlan';

type RichTextProps = { html: string | null | undefined; text: string };

/** A text of a slide: its formatted form when there is one, always cleaned before it is shown. */
export function RichText({ html, text }: RichTextProps): ReactNode {
  if (!html?.trim()) return text;
  return (
    <span
      className="velmio-rich-text"
      dangerouslySetInnerHTML={{ __html: sanitizeSlideHtml(html) }}
    />
  );
}

type ItemTextProps = { item: PlannedItem; text: string };

export const ItemTitleText = ({ item, text }: ItemTextProps) => (
  <RichText html={item.record.title_html} text={text} />
);

export const ItemContentText = ({ item, text }: ItemTextProps) => (
  <RichText html={item.record.content_html} text={text} />
);

export const VisualTitleText = ({ slide, text }: { slide: Slide; text?: string }) => (
  <RichText html={slide.visual_title_html} text={text ?? visualLabel(slide)} />
);
