import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Download, Ellipsis, Pause, Play, Trash2, Upload } from '../../foundation/widgets/icons';
import { Menu } from '../../foundation/widgets/pickers/Menu';
import { formatFileSize } from '../../foundation/sources/documentFiles';
import { formatMeetingDuration } from '../../foundation/meeting/meetingBadge';
import { maskSpeechVendorName } from '../recordingErrors';
import { offlineMeetingsTexts } from './offlineMeetings.texts';
import type { OfflineRecordingEntry, OfflineUploadStatus } from './offlineRecordings';
import { unexplainedFailure } from './OfflineShelf';
import type { RecordingPlayer } from './useRecordingPlayer';

const statusTexts = {
  pending_upload: 'pendingUpload',
  uploading: 'uploading',
  uploaded: 'uploaded',
  upload_failed: 'uploadFailed',
} as const satisfies Record<OfflineUploadStatus, string>;

type OfflineRecordingRowProps = {
  language: UiLanguage;
  recording: OfflineRecordingEntry;
  player: RecordingPlayer;
  canUpload: boolean;
  canDelete: boolean;
  onUpload: (localId: string) => void;
  onShare: (localId: string) => void;
  onDelete: (localId: string) => void;
};

export function OfflineRecordingRow({
  language,
  recording,
  player,
  canUpload,
  canDelete,
  onUpload,
  onShare,
  onDelete,
}: OfflineRecordingRowProps) {
  const texts = offlineMeetingsTexts[language];
  const { localId, name, uploadStatus, uploadError } = recording;
  const isPlaying = player.playingId === localId;
  const isOnItsWay = uploadStatus === 'uploading';
  return (
    <li className="OfflineRecording" data-status={isPlaying ? undefined : uploadStatus}>
      <IconButton
        className="OfflineRecording-play"
        icon={isPlaying ? Pause : Play}
        label={isPlaying ? texts.pauseRecording : texts.playRecording}
        aria-description={name}
        busy={player.loadingId === localId}
        onClick={() => player.toggle(localId)}
      />
      <div className="OfflineRecording-lines">
        <span className="MeetingRow-name">{name}</span>
        <span className="OfflineRecording-state">
          {formatMeetingDuration(recording.durationSeconds, language)} ·{' '}
          {formatFileSize(recording.sizeBytes, language)} ·{' '}
          <b>{isPlaying ? texts.playing : texts[statusTexts[uploadStatus]]}</b>
        </span>
        {uploadError && uploadError !== unexplainedFailure && (
          <span className="OfflineRecording-error">
            {maskSpeechVendorName(uploadError, language)}
          </span>
        )}
        {player.brokenId === localId && (
          <span className="OfflineRecording-error" role="alert">
            {texts.playbackUnavailable}
          </span>
        )}
      </div>
      <IconButton
        icon={Upload}
        label={isOnItsWay ? texts.uploading : texts.upload}
        aria-description={name}
        busy={isOnItsWay}
        disabled={!canUpload || uploadStatus === 'uploaded'}
        onClick={() => onUpload(localId)}
      />
      <Menu
        label={texts.moreActions}
        items={[
          { label: texts.download, icon: Download, onSelect: () => onShare(localId) },
          {
            label: texts.remove,
            icon: Trash2,
            danger: true,
            disabled: !canDelete,
            onSelect: () => onDelete(localId),
          },
        ]}
        button={(props) => (
          <IconButton
            {...props}
            icon={Ellipsis}
            label={texts.moreActions}
            aria-description={name}
          />
        )}
      />
      {player.loaded?.localId === localId && (
        // A talk has no captions before it is a meeting.
        // oxlint-disable-next-line jsx-a11y/media-has-caption
        <audio
          key={player.loaded.url}
          ref={player.audio}
          className="OfflineRecording-player"
          aria-label={texts.audioPlayer}
          src={player.loaded.url}
          controls
          autoPlay
          preload="metadata"
          onPlay={() => player.markPlaying(localId)}
          onPause={() => player.markPlaying(null)}
          onEnded={() => player.markPlaying(null)}
          onError={() => player.markBroken(localId)}
        />
      )}
    </li>
  );
}
