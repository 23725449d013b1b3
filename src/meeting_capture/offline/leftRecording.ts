import { Store } from '../../foundation/stores/Store';
import type { OfflineRecordingEntry } from './offlineRecordings';

/** The recording that ended last because its user left it. */
export const leftRecording = new Store<OfflineRecordingEntry | null>(null);
