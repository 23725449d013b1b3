import './offlineMeetings.css';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useStore } from '../../foundation/stores/Store';
import type { OfflineRecorder } from './OfflineRecorder';
import { OfflineRecordings } from './OfflineRecordings';
import { RecorderPanel } from './RecorderPanel';

export type OfflineMeetingsProps = {
  language: UiLanguage;
  recorder: OfflineRecorder;
  isOffline: boolean;
  onUpload: (localId: string) => void;
};

/** The talk that is being recorded on this phone, else those that it keeps. */
export function OfflineMeetings({ recorder, ...list }: OfflineMeetingsProps) {
  const state = useStore(recorder.state);
  if (state === 'idle' || state === 'uploading')
    return <OfflineRecordings {...list} recorder={recorder} isUploading={state === 'uploading'} />;
  return <RecorderPanel language={list.language} recorder={recorder} state={state} />;
}
