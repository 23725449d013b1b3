import type {
  DesignConfig,
  PresentationBundle,
  PresentationItem,
  Slide,
} from '../../src/foundation/records/presentation.ts';

/** A deck as it will be once it is written. */
export type StoredDeck = Pick<
  PresentationItem,
  'id' | 'title' | 'ai_title' | 'created_at' | 'updated_at' | 'created_by' | 'share_enabled'
> & {
  document_count: number;
  meeting_count: number;
  summary_count: number;
  error: string | null;
  /** When the server took it up, by the work clock; null once it is written, or has failed. */
  writtenSince: number | null;
  slides: Slide[];
  design_config: DesignConfig;
  reveal_config: PresentationBundle['reveal_config'];
  share_token: string | null;
  /** What visitors must know besides the link. */
  sharePassword: string | null;
};
