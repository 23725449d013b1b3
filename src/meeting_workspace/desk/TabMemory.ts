import { hasSignedOut } from '../../foundation/api/storedSession';
import { readInTab, readJsonInTab, writeInTab } from '../../foundation/browserStorage';
import type { DeskContext } from './DeskContext';

/**
 * Keeps what the user has entered in a meeting and the server has not got yet, so that a reload
 * loses nothing. It stays in this tab, and nobody else who signs in gets it.
 */
export class TabMemory {
  readonly #key: string;

  constructor(part: string, { userId, record }: Pick<DeskContext, 'userId' | 'record'>) {
    this.#key = `velmio.unsaved.${part}.${userId}.${record.recordingId}`;
  }

  readonly read = (): string => readInTab(this.#key) ?? '';

  /** Clears the text after signing out: a late answer would otherwise leave the user's words. */
  readonly write = (text: string): void => writeInTab(this.#key, hasSignedOut() ? '' : text);

  readonly readList = <Entry>(isEntry: (stored: unknown) => stored is Entry): Entry[] => {
    const stored = readJsonInTab(this.#key);
    return Array.isArray(stored) ? stored.filter(isEntry) : [];
  };

  readonly writeList = (entries: readonly unknown[]): void =>
    this.write(entries.length > 0 ? JSON.stringify(entries) : '');
}
