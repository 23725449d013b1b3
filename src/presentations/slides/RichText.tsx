import { type ReactNode, use } from 'react';
import type { Slide } from '../../foundation/records/presentation';
import { visualLabel } from './slideHeadings';
import type { PlannedItem } from './slidePlan';

type Clean = (html: string) => string;

let cleaner: Promise<Clean | null> | undefined;

/** Most decks have no formatted text, and their visitors need not wait for what cleans it. */
const loadCleaner = (): Promise<Clean | null> =>
  (cleaner ??= import('./sanitizeSlideHtml').then(
    ({ sanitizeSlideHtml }) => sanitizeSlideHtml,
    () => null,
  ));

type RichTextProps = { html: string | null | undefined; text: string };

/** A text of a slide, in its formatted form when there is one. */
export const RichText = ({ html, text }: RichTextProps): ReactNode =>
  html?.trim() ? <FormattedText html={html} text={text} /> : text;

/** Always cleaned before it is shown. What can't be cleaned is shown plain. */
function FormattedText({ html, text }: { html: string; text: string }): ReactNode {
  const clean = use(loadCleaner());
  if (!clean) return text;
  return <span className="velmio-rich-text" dangerouslySetInnerHTML={{ __html: clean(html) }} />;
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
