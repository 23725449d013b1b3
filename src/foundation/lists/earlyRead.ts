import { apiClient } from '../api/apiClient';
import type { ApiAnswer } from '../api/transport';
import { sessionChanges } from '../api/storedSession';

type EarlyRead = { path: string; session: number; answer: Promise<ApiAnswer> };

let early: EarlyRead | null = null;

/** Asks for the list that the first page will want, while that page's code is still on its way. */
export function readEarly(path: string): void {
  const answer = apiClient.get<unknown>(path, { params: {} });
  answer.catch(() => undefined);
  early = { path, session: sessionChanges(), answer };
}

/** What was asked for, once: every later read asks anew. */
export function takeEarlyRead<Data>(path: string): Promise<ApiAnswer<Data>> | null {
  const read = early;
  early = null;
  const isWanted = read?.path === path && read.session === sessionChanges();
  // As with every request, the record is the one that the address answers with.
  return isWanted ? (read.answer as Promise<ApiAnswer<Data>>) : null;
}
