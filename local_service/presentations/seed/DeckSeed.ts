import type {
  Slide,
  SlideDesign,
  SlideEntry,
} from '../../../src/foundation/records/presentation.ts';

/** A text stands for itself; a tuple becomes a record with a title, a text and maybe an icon. */
export type EntrySeed = string | [title: string, content: string, icon?: string] | SlideEntry;

export type SlideSeed = Pick<Slide, 'layout' | 'type' | 'title'> &
  Partial<Omit<Slide, 'bullets' | 'visual_items'>> & {
    bullets?: EntrySeed[];
    items?: EntrySeed[];
    design?: SlideDesign;
  };

export type DeckSeed = {
  id: string;
  title: string;
  /** The title that the server found for it. */
  heading: string;
  by: string;
  /** Days since it was asked for. */
  day: number;
  sources: [documents: number, meetings: number, summaries: number];
  theme: string;
  slides: SlideSeed[];
  /** The token of its open link, with the password that visitors need. */
  share?: [token: string, password?: string];
  state?: 'generating' | 'error';
};
