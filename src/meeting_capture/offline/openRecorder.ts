import { Store } from '../../foundation/stores/Store';
import type { OfflineRecorder } from './OfflineRecorder';

/** The recorder of the project whose page is open; null elsewhere, and always in a browser. */
export const openRecorder = new Store<OfflineRecorder | null>(null);
