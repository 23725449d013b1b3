import { useCallback, useState } from 'react';
import { readStored, writeStored } from '../../foundation/browserStorage';
import { normalizeTranscriptOrder, transcriptOrderStorageKey } from './transcriptOrder';
import type { TranscriptOrder } from './transcriptOrder';

/** The order chosen on this device. Each screen keeps its own until it is opened again. */
export function useTranscriptOrder() {
  const [order, setState] = useState(() =>
    normalizeTranscriptOrder(readStored(transcriptOrderStorageKey)),
  );
  const setOrder = useCallback((next: TranscriptOrder) => {
    setState(next);
    writeStored(transcriptOrderStorageKey, next);
  }, []);
  return { order, setOrder };
}
