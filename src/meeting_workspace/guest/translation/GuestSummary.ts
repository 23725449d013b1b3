import { type Readable, Store } from '../../../foundation/stores/Store';
import { baseLanguageCode } from '../guestSettings';
import type { SummarySource } from '../GuestTranslator';
import type { ShareApi } from '../ShareApi';
import { requestDravikTranslation } from './dravikTranslation';
import { isUsable, type TranslationConfig } from './shareTranslationConfig';

type GuestSummaryOptions = {
  api: Pick<ShareApi, 'summary'>;
  /** Called for each summary: access may have changed since the last one. */
  fetchConfig: () => Promise<TranslationConfig>;
  target: () => string;
};

/**
 * The host's summary in the guest's language. The old text stays until the next one is translated:
 * it would otherwise change to the host's language and back.
 */
export class GuestSummary {
  readonly #options: GuestSummaryOptions;
  readonly #text = new Store('');
  #source: SummarySource | null = null;
  /** Cancels the running translation when a newer one replaces it. */
  #run: AbortController | null = null;

  constructor(options: GuestSummaryOptions) {
    this.#options = options;
  }

  get text(): Readable<string> {
    return this.#text;
  }

  /** Hosts announce a summary again and again; only a new one is fetched. */
  readonly take = (source: SummarySource | null): void => {
    const before = this.#source;
    if (source?.text === before?.text && source?.updatedAt === before?.updatedAt) return;
    this.#source = source;
    this.translate();
  };

  /** Translates the summary again, for another language. */
  readonly translate = (): void => {
    this.#run?.abort();
    this.#run = null;
    if (this.#source) void this.#translate(this.#source);
    else this.#text.set('');
  };

  async #translate(source: SummarySource) {
    const run = new AbortController();
    this.#run = run;
    let original = source.text;
    try {
      const { text, language } = await this.#options.api.summary();
      original = text || original;
      const isReadable = !original.trim() || baseLanguageCode(language) === this.#options.target();
      const translation = isReadable ? original : await this.#inGuestLanguage(original, run.signal);
      if (!run.signal.aborted) this.#text.set(translation || original);
    } catch {
      if (!run.signal.aborted) this.#text.set(original);
    }
  }

  async #inGuestLanguage(text: string, signal: AbortSignal): Promise<string | null | undefined> {
    const { api, fetchConfig, target } = this.#options;
    const { dravik, provider } = await fetchConfig();
    if (signal.aborted) return null;
    if (provider === 'GOOGLE') return (await api.summary(target())).text;
    if (!isUsable(dravik)) throw new Error('DRAVIK translation config is incomplete.');
    return requestDravikTranslation({ access: dravik, text, target: target() });
  }
}
