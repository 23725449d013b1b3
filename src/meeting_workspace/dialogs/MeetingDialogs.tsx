import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { useKeptDraft } from '../../foundation/stores/useDraft';
import { problemText } from '../desk/problems';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { SettingsDialog } from '../live/MeetingSettings';
import { DeleteMeetingDialog } from './DeleteMeetingDialog';
import { DeleteNoteDialog } from './DeleteNoteDialog';
import { DeviceChooserDialog } from './DeviceChooserDialog';
import { EndMeetingDialog } from './EndMeetingDialog';
import { JoinRequestNotice } from './JoinRequestNotice';
import { MeetingPausedDialog } from './MeetingPausedDialog';
import { MeetingSettingsDialog } from './MeetingSettingsDialog';
import { MeetingShareSheet } from './MeetingShareSheet';
import { MeetingToast } from './MeetingToast';
import { NoteEditorDialog } from './NoteEditorDialog';
import { useActionError } from './useActionError';

/**
 * All dialogs over the screen of a meeting. Mounted once, beside the layouts of phone and desktop:
 * a change between these would otherwise close them.
 */
export function MeetingDialogs() {
  const { running, settings, ending, share, joinRequests, notes, deletion } = useMeetingDesk();
  const device = useStore(running.deviceChooser);
  const setup = useStore(settings.dialog);
  const end = useStore(ending.dialog);
  const pause = useStore(ending.pausedDialog);
  const isShareOpen = useStore(share.isOpen);
  const joinRequest = useStore(joinRequests.notice);
  const editor = useStore(notes.editor);
  const noteDeletion = useStore(notes.deletion);
  const deletionState = useStore(deletion.state);
  return (
    <>
      {joinRequest && <JoinRequestNotice participant={joinRequest} />}
      {device && <DeviceChooserDialog {...device} />}
      {setup && <Settings key={setup.mode} {...setup} />}
      {end !== 'closed' && <EndMeetingDialog isEnding={end === 'ending'} />}
      {pause !== 'closed' && <MeetingPausedDialog isResuming={pause === 'resuming'} />}
      {isShareOpen && <Share />}
      {editor && <NoteEditorDialog {...editor} />}
      {noteDeletion && <DeleteNoteDialog {...noteDeletion} />}
      {(deletionState === 'confirming' || deletionState === 'deleting') && (
        <DeleteMeetingDialog isDeleting={deletionState === 'deleting'} />
      )}
      {deletionState === 'deleted' && <MeetingToast />}
    </>
  );
}

function Settings({ mode, openedNote, isBusy, error }: SettingsDialog) {
  const { record, settings } = useMeetingDesk();
  const { language } = useLanguage();
  const devicesError = useStore(settings.inputs.error);
  useKeptDraft(settings.draftKey, settings.readNote);
  return (
    <MeetingSettingsDialog
      mode={mode}
      openedNote={openedNote}
      language={language}
      recordingName={useStore(record, (recording) => recording?.name) ?? ''}
      form={useStore(settings.form)}
      onChange={settings.change}
      audioDevices={useStore(settings.inputs.devices) ?? []}
      audioDevicesLoading={useStore(settings.inputs.isLoading)}
      onRefreshAudioDevices={() => void settings.reloadAudioDevices()}
      busy={isBusy}
      error={problemText(error ?? devicesError, language)}
      onClose={settings.closeDialog}
      onSubmit={() => void settings.submit()}
    />
  );
}

function Share() {
  const { record, share } = useMeetingDesk();
  return (
    <MeetingShareSheet
      language={useLanguage().language}
      enabled={useStore(record, (recording) => Boolean(recording?.share_enabled))}
      shareUrl={useStore(share.link)}
      updating={useStore(share.isUpdating)}
      copied={useStore(share.isCopied)}
      error={useActionError()}
      onClose={share.closeShare}
      onEnable={() => void share.enableMeetingShare()}
      onDisable={() => void share.disableMeetingShare()}
      onCopy={() => void share.copyShareLink()}
    />
  );
}
