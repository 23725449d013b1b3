import { readStoredJson, writeStored } from '../../../foundation/browserStorage';
import type { TranscriptSegment } from '../../../foundation/records/transcript';
import { Store } from '../../../foundation/stores/Store';
import { transcriptSegmentKey } from '../../transcript/segmentKeys';

/** The rows that a guest has starred. They stay on this device. */
export class ShareImportantMarks extends Store<ReadonlySet<string>> {
  readonly #storageKey: string;

  constructor(token: string) {
    const storageKey = `velmio.shareImportant.${token}`;
    const stored = readStoredJson(storageKey);
    const keys = Array.isArray(stored) ? stored.filter((key) => typeof key === 'string') : [];
    super(new Set(keys));
    this.#storageKey = storageKey;
  }

  readonly toggle = (row: TranscriptSegment): void => {
    const key = transcriptSegmentKey(row);
    const keys = new Set(this.getSnapshot());
    if (!keys.delete(key)) keys.add(key);
    this.set(keys);
    writeStored(this.#storageKey, JSON.stringify([...keys]));
  };
}
