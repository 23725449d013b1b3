import { isRecord } from '../../../foundation/isRecord';
import { isNativeApp } from '../../../foundation/network/networkStatus';
import { speechServers } from '../../../meeting_capture/speechServers';

/** Who translates for a guest: the speech server, or the guest's own app by "DRAVIK". */
export type TranslationProvider = 'GOOGLE' | 'DRAVIK';

/** Access to the translate service, handed out at run time. Never stored, never logged. */
export type DravikAccess = {
  provider: 'DRAVIK';
  apiUrl: string;
  apiKey: string;
  /** Sent with every text; may be empty. */
  context: string;
};

export type TranslationConfig =
  | { provider: 'GOOGLE'; dravik: null }
  | { provider: 'DRAVIK'; dravik: DravikAccess };

const asText = (value: unknown): string => (typeof value === 'string' ? value : '');

/** Reads what the server says of a share's translation, in "ready" or when asked. */
export function normalizeShareTranslationConfig(config: unknown): TranslationConfig {
  const fields = isRecord(config) ? config : {};
  if (asText(fields.provider).trim().toUpperCase() !== 'DRAVIK') {
    return { provider: 'GOOGLE', dravik: null };
  }
  const dravik: DravikAccess = {
    provider: 'DRAVIK',
    apiUrl: asText(fields.api_url).replace(/\/$/, ''),
    apiKey: asText(fields.api_key),
    context: asText(fields.context),
  };
  return { provider: 'DRAVIK', dravik };
}

export const isUsable = (access: DravikAccess | null): access is DravikAccess =>
  Boolean(access?.apiUrl && access.apiKey);

/** The speech server's addresses for a path, in the order in which to try them. */
export function shareSpeechHttpUrls(path: string, isPhone = isNativeApp()): string[] {
  const { configured, local } = speechServers('http');
  // The phone app's page has a loopback address, behind which no speech server runs.
  const bases = isPhone ? configured : [...configured, ...local];
  return [...new Set(bases)].map((base) => `${base}${path}`);
}

const patienceMs = 10_000;

/** Asks one address after the other for a share's translation service. */
export async function fetchShareTranslationConfig(
  { token, guestKey }: { token: string; guestKey: string },
  urls = shareSpeechHttpUrls(
    `/api/v1/share/${encodeURIComponent(token)}/translation-config?guest_key=${encodeURIComponent(guestKey)}`,
  ),
): Promise<TranslationConfig> {
  let lastFailure: unknown = new Error('Recording server is unavailable.');
  for (const url of urls) {
    try {
      // The next address is asked only when this one has failed.
      return await readAnswer(await fetch(url, { signal: AbortSignal.timeout(patienceMs) }));
    } catch (error) {
      lastFailure = error;
    }
  }
  throw lastFailure;
}

async function readAnswer(answer: Response): Promise<TranslationConfig> {
  if (!answer.ok) throw new Error(`Translation config failed (${answer.status}).`);
  return normalizeShareTranslationConfig(await answer.json());
}
