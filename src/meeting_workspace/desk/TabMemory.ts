import { hasSessionExpired, readAccessToken } from '../../foundation/api/storedSession';
import { readInTab, readJsonInTab, writeInTab } from '../../foundation/browserStorage';
import type { DeskContext } from './DeskContext';

/**
 * What the user has put into a meeting and the server has not got yet. This tab keeps it, so that a
 * reload loses nothing; never for somebody else who signs in here.
 */
export class TabMemory {
  readonly #key: string;

  constructor(part: string, { userId, record }: Pick<DeskContext, 'userId' | 'record'>) {
    this.#key = `velmio.unsaved.${part}.${userId}.${record.recordingId}`;
  }

  readonly read = (): string => readInTab(this.#key) ?? '';

  /** Whoever has signed out leaves nothing here, also when a last answer comes only then. */
  readonly write = (text: string): void => {
    const isSignedOut = !readAccessToken() && !hasSessionExpired();
    writeInTab(this.#key, isSignedOut ? '' : text);
  };

  readonly readList = (): string[] => {
    const stored = readJsonInTab(this.#key);
    return Array.isArray(stored) ? stored.filter((text) => typeof text === 'string') : [];
  };

  readonly writeList = (texts: readonly string[]): void =>
    this.write(texts.length > 0 ? JSON.stringify(texts) : '');
}
