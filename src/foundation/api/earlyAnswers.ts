import { apiBaseUrl } from '../config';
import { usualLimitMs } from './timeLimits';

/** What the server said to a read, whether it granted or refused it. */
type EarlyAnswer = Pick<Response, 'ok' | 'status' | 'statusText' | 'headers'> & {
  data: unknown;
};

type EarlyRead = { authorization: string | undefined; answer: Promise<EarlyAnswer | null> };

/** Long enough for the app's code on a slow line; later the answer would be old. */
const keptMs = 10_000;

const reads = new Map<string, EarlyRead>();

async function ask(path: string, authorization = ''): Promise<EarlyAnswer | null> {
  try {
    const response = await fetch(apiBaseUrl + path, {
      headers: {
        Accept: 'application/json',
        ...(authorization && { Authorization: authorization }),
      },
      credentials: 'include',
      signal: AbortSignal.timeout(usualLimitMs),
    });
    const { ok, status, statusText, headers } = response;
    return { ok, status, statusText, headers, data: await response.json() };
  } catch {
    // The page asks once more in the usual way, and tells what is wrong.
    return null;
  }
}

/**
 * Asks for what the first page will want, while the code that asks for it is still on its way. What
 * may be outdated by then, as `lasts` tells, is asked for again. Resolves with what the page will get.
 */
export async function askEarly<Data>(
  path: string,
  token: string | null,
  lasts: (data: Data) => boolean = () => true,
): Promise<Data | null> {
  const authorization = token === null ? undefined : `Bearer ${token}`;
  const answer = ask(path, authorization).then((come) =>
    // The caller names the record that the path answers with.
    come?.ok && !lasts(come.data as Data) ? null : come,
  );
  const read = { authorization, answer };
  reads.set(path, read);
  setTimeout(() => drop(path, read), keptMs);
  const come = await answer;
  return come?.ok ? (come.data as Data) : null;
}

function drop(path: string, read: EarlyRead) {
  if (reads.get(path) === read) reads.delete(path);
}

/**
 * What was asked early for the same user, else null. All who want it before it has come share it;
 * afterwards it is given out once.
 */
export function takeEarlyAnswer(
  path: string,
  authorization: string | undefined,
): Promise<EarlyAnswer | null> | null {
  const read = reads.get(path);
  if (!read || read.authorization !== authorization) return null;
  void read.answer.then(() => drop(path, read));
  return read.answer;
}

/** After a write, what was asked before it may be wrong. */
export const forgetEarlyAnswers = (): void => reads.clear();
