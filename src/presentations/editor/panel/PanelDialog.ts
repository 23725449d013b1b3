import type { SlideItemGroup, SlideItemScope } from '../../editing/slideItems';

/** Texts of a slide that can be formatted and styled. */
export type SlideTextField = 'type' | 'title' | 'subtitle' | 'visual_title';

export type ItemTarget = { group: SlideItemGroup; itemId: string };

/** The dialog that is open over the panel, and what it is about. */
export type PanelDialog =
  | { kind: 'background' }
  | ({ kind: 'item_image' } & ItemTarget)
  | { kind: 'html'; field: SlideTextField }
  | ({ kind: 'item_html'; field: 'title' | 'content' } & ItemTarget)
  | { kind: 'style'; field: SlideTextField }
  | ({ kind: 'item_style'; scope: SlideItemScope } & ItemTarget);
