import { apiClient } from '../api/apiClient';
import { sessionChanges } from '../api/storedSession';

type EarlyRead = { path: string; session: number; answer: Promise<{ data: unknown }> };

let early: EarlyRead | null = null;

/** Asks for the list that the first page will want, while that page's code is still on its way. */
export function readEarly(path: string): void {
  const answer = apiClient.get<unknown>(path, { params: {} });
  answer.catch(() => undefined);
  early = { path, session: sessionChanges(), answer };
}

/** What was asked for, once: every later read asks anew. */
export function takeEarlyRead(path: string): EarlyRead['answer'] | null {
  const read = early;
  early = null;
  return read?.path === path && read.session === sessionChanges() ? read.answer : null;
}
