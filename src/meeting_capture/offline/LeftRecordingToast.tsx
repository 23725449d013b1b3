import { useEffect } from 'react';
import { useStore } from '../../foundation/stores/Store';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { Toast } from '../../foundation/widgets/Toast';
import { offlineMeetingsTexts } from './offlineMeetings.texts';
import { leftRecording } from './leftRecording';

const shownMs = 6500;

/** Says on whatever page follows that a talk is no longer being recorded, and what became of it. */
export function LeftRecordingToast() {
  const texts = offlineMeetingsTexts[useLanguage().language];
  const recording = useStore(leftRecording);
  useEffect(() => {
    if (!recording) return;
    const timer = setTimeout(() => leftRecording.set(null), shownMs);
    return () => clearTimeout(timer);
  }, [recording]);
  if (!recording) return null;
  const isStored = recording.uploadStatus !== 'upload_failed';
  return (
    <Toast tone={isStored ? 'success' : 'error'} aboveDialogs>
      {isStored ? texts.leftSaved : texts.leftUnsaved}
    </Toast>
  );
}
