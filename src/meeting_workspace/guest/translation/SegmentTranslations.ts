import type { TranscriptSegment } from '../../../foundation/records/transcript';
import { type Readable, Store } from '../../../foundation/stores/Store';
import { spokenKey } from '../../transcript/segmentKeys';
import { streamDravikTranslation } from './dravikTranslation';
import type { GuestReadAloud } from './GuestReadAloud';
import { type DravikAccess, isUsable } from './shareTranslationConfig';
import { shareTranslationKey } from './shareTranslationKey';

export type ClientTranslation = { text: string; language: string; isFinal: boolean };

type SegmentTranslationsOptions = {
  readAloud: Pick<GuestReadAloud, 'follow'>;
  /** Called when a translation is complete, or gone. */
  onSettled: () => void;
};

/**
 * The translations that the guest's own app makes, one request a sentence. Each has a store of its
 * own, so that a piece that arrives draws one row.
 */
export class SegmentTranslations {
  readonly #options: SegmentTranslationsOptions;
  readonly #translations = new Map<string, Store<ClientTranslation | null>>();
  readonly #started = new Set<string>();
  readonly #inFlight = new Map<string, AbortController>();
  access: DravikAccess | null = null;

  constructor(options: SegmentTranslationsOptions) {
    this.#options = options;
  }

  readonly of = (segment: TranscriptSegment): Readable<ClientTranslation | null> =>
    this.#storeOf(segment);

  /** Never fails: without a translation, the original stands. */
  readonly translate = async (segment: TranscriptSegment, target: string): Promise<void> => {
    const { access } = this;
    const key = shareTranslationKey(segment, target);
    if (!segment.text.trim() || !target || !isUsable(access) || this.#started.has(key)) return;

    const request = new AbortController();
    this.#started.add(key);
    this.#inFlight.set(key, request);
    // A cancelled request may end when the same sentence is under way again, and must not end that.
    const isCurrent = () => this.#inFlight.get(key) === request;
    const speech = this.#options.readAloud.follow(key, target);
    const store = this.#storeOf(segment);
    try {
      const translation = { access, text: segment.text, target };
      const text = await streamDravikTranslation(translation, {
        request,
        onText: (soFar) => {
          if (!isCurrent()) return;
          speech.push(soFar);
          store.set({ text: soFar, language: target, isFinal: false });
        },
      });
      if (!isCurrent() || !text.trim()) return;
      speech.finish(text);
      store.set({ text, language: target, isFinal: true });
    } catch {
      if (!isCurrent()) return;
      this.#started.delete(key);
      store.set(null);
    } finally {
      if (isCurrent()) {
        this.#inFlight.delete(key);
        this.#options.onSettled();
      }
    }
  };

  /** Stops at once whatever is under way, and forgets all that was translated. */
  readonly clear = (): void => {
    const requests = [...this.#inFlight.values()];
    this.#inFlight.clear();
    this.#started.clear();
    for (const request of requests) request.abort();
    // Emptied, not removed: rows on the screen still subscribe to their stores.
    for (const store of this.#translations.values()) store.set(null);
  };

  /** One store under two names: the server's list may have a live sentence under another id. */
  #storeOf(segment: TranscriptSegment): Store<ClientTranslation | null> {
    const names = [shareTranslationKey(segment, ''), spokenKey(segment)];
    const held = names.map((name) => this.#translations.get(name)).find(Boolean);
    const store = held ?? new Store<ClientTranslation | null>(null);
    for (const name of names) this.#translations.set(name, store);
    return store;
  }
}
