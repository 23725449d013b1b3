import type { SlideItem } from '../../foundation/records/presentation';
import type { SlideLayout, SlideVariant, VisualVariant } from './layouts';

/** An item as the slide shows it, read once for all who need it. */
export type PlannedItem = {
  /** Its id, styles, rich texts and icon; an entry that is plain text has none of them. */
  record: Partial<SlideItem>;
  title: string;
  /** What it says itself beyond its title. */
  ownDetail: string;
  /** The same, else a line borrowed from the bullet at its place. */
  detail: string;
  /** Title and own detail in one line. */
  label: string;
  /** As stored; empty without a picture. */
  imageUrl: string;
};

/** What stands under the title. */
export type PlannedList = {
  kind: 'highlights' | 'actions' | 'bullets' | 'insights' | 'media';
  items: PlannedItem[];
};

/** What a slide shows beside or below its text; "variant" is the design named by the variant. */
export type PlannedVisual = { items: PlannedItem[] } & (
  | { kind: 'variant'; variant: VisualVariant }
  | { kind: 'premium' | 'media' | 'value' | 'fallback' }
);

/** One step of a slide's reveal, and the words by which people recognise it. */
export type RevealStep = { index: number; label: string; detail: string };

export type SlidePlan = {
  layout: SlideLayout;
  variant: SlideVariant;
  list: PlannedList | null;
  visual: PlannedVisual | null;
  /** Entry k of a design's `itemOrder` belongs to step k. */
  steps: RevealStep[];
};
