import { isRecord } from '../../foundation/isRecord';
import { normalizeLanguageCode } from '../../foundation/spoken_languages/languageList';
import { Store } from '../../foundation/stores/Store';
import { speechServerTtsUrls } from './speechServerTtsUrls';

export type TtsCatalogLanguage = {
  code: string;
  label: string;
  /** Another name by which a search finds the language; may be empty. */
  english_name: string;
  voices: readonly { id: string; label: string }[];
};

type CatalogState =
  | { status: 'loading' | 'failed' }
  | { status: 'loaded'; languages: readonly TtsCatalogLanguage[] };

/** The languages and voices that the speech server offers, loaded once for all who show them. */
export class LanguageCatalog extends Store<CatalogState> {
  readonly #request: () => Promise<unknown[]>;
  #load: Promise<unknown[]> | null = null;

  constructor(request = requestCatalog) {
    super({ status: 'loading' });
    this.#request = request;
  }

  /** The entries as the server gives them. A load that failed is forgotten, so the next call asks anew. */
  readonly load = ({ force = false } = {}): Promise<unknown[]> => {
    if (this.#load && !force) return this.#load;
    const load = this.#request();
    this.#load = load;
    if (this.getSnapshot().status === 'failed') this.set({ status: 'loading' });
    load.then(
      (entries) => {
        if (this.#load === load) this.set({ status: 'loaded', languages: readCatalog(entries) });
      },
      () => {
        if (this.#load !== load) return;
        this.#load = null;
        this.set({ status: 'failed' });
      },
    );
    return load;
  };
}

const patienceMs = 10_000;

/** Asks each address in turn, until one has the catalogue. */
async function requestCatalog(): Promise<unknown[]> {
  let lastFailure: unknown = new Error('TTS language catalog is unavailable.');
  for (const url of speechServerTtsUrls('/api/v1/tts/languages')) {
    try {
      // The next address is asked only when this one has failed.
      return await readAnswer(await fetch(url, { signal: AbortSignal.timeout(patienceMs) }));
    } catch (error) {
      lastFailure = error;
    }
  }
  throw lastFailure;
}

async function readAnswer(response: Response): Promise<unknown[]> {
  if (!response.ok) throw new Error(`TTS language catalog failed (${response.status}).`);
  const answer: unknown = await response.json();
  return isRecord(answer) && Array.isArray(answer.languages) ? answer.languages : [];
}

/** The first value that is a text and not blank. */
const firstText = (...values: unknown[]): string => {
  const texts = values.map((value) => (typeof value === 'string' ? value.trim() : ''));
  return texts.find(Boolean) ?? '';
};

function readVoices(value: unknown): TtsCatalogLanguage['voices'] {
  if (!Array.isArray(value)) return [];
  return value.filter(isRecord).flatMap((voice) => {
    const id = firstText(voice.id);
    return id ? [{ id, label: firstText(voice.label, id) }] : [];
  });
}

export const readCatalog = (entries: readonly unknown[]): TtsCatalogLanguage[] =>
  entries.filter(isRecord).flatMap((entry) => {
    const code = normalizeLanguageCode(firstText(entry.code, entry.id));
    if (!code) return [];
    const label = firstText(entry.english_name, entry.label, code);
    const voices = readVoices(entry.voices);
    return [{ code, label, english_name: firstText(entry.english_name), voices }];
  });

export const languageCatalog = new LanguageCatalog();

export const loadTtsLanguageCatalog = languageCatalog.load;
