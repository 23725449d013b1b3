import { useState } from 'react';
import { useStore } from '../../foundation/stores/Store';
import { Collapsible } from '../../foundation/widgets/Collapsible';
import { Notice } from '../../foundation/widgets/Notice';
import { ConfirmDialog } from '../../foundation/widgets/dialogs/ConfirmDialog';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import { microphoneErrorCode } from '../microphoneErrorCode';
import {
  audioPermissionDeniedMessage,
  maskSpeechVendorName,
  recordingErrorMessage,
} from '../recordingErrors';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { offlineMeetingsTexts } from './offlineMeetings.texts';
import { OfflineRecordingRow } from './OfflineRecordingRow';
import type { OfflineProblem, OfflineRecorder } from './OfflineRecorder';
import { unexplainedFailure } from './OfflineShelf';
import { useRecordingPlayer } from './useRecordingPlayer';

export type OfflineRecordingsProps = {
  language: UiLanguage;
  recorder: OfflineRecorder;
  isOffline: boolean;
  isUploading: boolean;
  onUpload: (localId: string) => void;
};

export function OfflineRecordings({
  language,
  recorder,
  isOffline,
  isUploading,
  onUpload,
}: OfflineRecordingsProps) {
  const texts = offlineMeetingsTexts[language];
  const recordings = useStore(recorder.pendingRecordings);
  const problem = useStore(recorder.problem);
  const player = useRecordingPlayer(recorder.getFile);
  const [isOpen, setIsOpen] = useState(true);
  const [deletedId, setDeletedId] = useState<string | null>(null);
  if (recordings.length === 0 && !problem) return null;

  return (
    <section className="OfflineRecordings" aria-label={texts.offlineTitle}>
      {recordings.length > 0 && (
        <Collapsible
          title={
            <>
              <span aria-hidden>{texts.offlineTitle}</span>
              <span className="VisuallyHidden">
                {isOpen ? texts.collapseOffline : texts.expandOffline}
              </span>
            </>
          }
          open={isOpen}
          onOpenChange={(open) => {
            // Its sound would begin anew when the list is unfolded.
            player.close();
            setIsOpen(open);
          }}
        >
          <ul className="Panel MeetingGroup-rows">
            {recordings.map((recording) => (
              <OfflineRecordingRow
                key={recording.localId}
                language={language}
                recording={recording}
                player={player}
                canUpload={!isOffline && !isUploading}
                canDelete={!isUploading}
                onUpload={onUpload}
                onShare={(localId) => void recorder.share(localId)}
                onDelete={setDeletedId}
              />
            ))}
          </ul>
        </Collapsible>
      )}
      {problem && (
        <Notice
          tone={problem.kind === 'ended_by_itself' ? 'warning' : 'error'}
          dismiss={{ label: kitTexts(language).close, onClick: () => recorder.problem.set(null) }}
        >
          {describe(problem, language)}
        </Notice>
      )}
      {deletedId && (
        <ConfirmDialog
          title={texts.remove}
          action={texts.remove}
          onCancel={() => setDeletedId(null)}
          onConfirm={() => {
            setDeletedId(null);
            player.close(deletedId);
            void recorder.remove(deletedId);
          }}
        >
          {texts.deleteConfirm}
        </ConfirmDialog>
      )}
    </section>
  );
}

function describe(problem: OfflineProblem, language: UiLanguage): string {
  const texts = offlineMeetingsTexts[language];
  if (problem.kind === 'ended_by_itself') return texts.endedByItself;
  if (problem.kind === 'failed')
    return problem.message === unexplainedFailure
      ? texts.uploadFailed
      : maskSpeechVendorName(problem.message, language);
  const code = microphoneErrorCode(problem.error) ?? 532;
  return code === 530
    ? audioPermissionDeniedMessage(language, 'app')
    : recordingErrorMessage({ status: 'error', error_code: code }, language, 'app');
}
