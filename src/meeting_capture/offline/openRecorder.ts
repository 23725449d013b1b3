import { Store, useStore } from '../../foundation/stores/Store';
import type { OfflineRecorder, OfflineRecorderState } from './OfflineRecorder';

/** The recorder of the project whose page is open; null elsewhere, and always in a browser. */
export const openRecorder = new Store<OfflineRecorder | null>(null);

const noRecorder = new Store<OfflineRecorderState>('idle');

export const useRecorderState = (): OfflineRecorderState =>
  useStore(useStore(openRecorder)?.state ?? noRecorder);
