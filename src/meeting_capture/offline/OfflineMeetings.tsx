import './offlineMeetings.css';
import { useStore } from '../../foundation/stores/Store';
import { OfflineRecordings, type OfflineRecordingsProps } from './OfflineRecordings';
import { RecorderPanel } from './RecorderPanel';

/** The talk that is being recorded on this phone, else those that it keeps. */
export function OfflineMeetings({
  recorder,
  ...list
}: Omit<OfflineRecordingsProps, 'isUploading'>) {
  const state = useStore(recorder.state);
  if (state === 'idle' || state === 'uploading')
    return <OfflineRecordings {...list} recorder={recorder} isUploading={state === 'uploading'} />;
  return <RecorderPanel language={list.language} recorder={recorder} state={state} />;
}
