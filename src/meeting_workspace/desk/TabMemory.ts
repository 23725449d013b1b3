import { readInTab, writeInTab } from '../../foundation/browserStorage';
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

  readonly write = (text: string): void => writeInTab(this.#key, text);
}
