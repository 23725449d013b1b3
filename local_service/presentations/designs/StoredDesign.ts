import type { Design } from '../../../src/foundation/records/presentation.ts';

/** One screen, from which both its page and its picture are drawn. */
export type StoredScreen = {
  id: string;
  title: string;
  heading: string;
  rows: [name: string, note: string][];
  /** Its page was lost; only the picture is left. */
  hasNoPage?: boolean;
};

/** A design as it will be once it is drawn. */
export type StoredDesign = Pick<Design, 'id' | 'title' | 'created_by' | 'created_at'> & {
  updated_at: string;
  ba_summary: string;
  error: string | null;
  /** When the server took it up, by the work clock; null once it is drawn, or has failed. */
  drawnSince: number | null;
  accent: string;
  screens: StoredScreen[];
};
