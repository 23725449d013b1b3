/*
 * Shows the dialogs of a running meeting according to the stores of the meeting desk.
 * `RunningMeetingDialogs` reads one store for each dialog and mounts the dialog while that store
 * says so; nothing here opens or closes one directly. `Settings` and `Share` link the desk to
 * dialogs that take plain values and callbacks. User input goes back through the desk's methods,
 * which change the stores and so the drawing.
 */
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { MeetingSettingsDialog } from './MeetingSettingsDialog';
import { MeetingShareSheet } from './MeetingShareSheet';
import { problemText } from '../desk/problems';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { SettingsDialog } from '../live/MeetingSettings';
import { DeviceChooserDialog } from './DeviceChooserDialog';
import { EndMeetingDialog } from './EndMeetingDialog';
import { JoinRequestNotice } from './JoinRequestNotice';
import { MeetingPausedDialog } from './MeetingPausedDialog';
import { useActionError } from './useActionError';

/** Dialogs of a meeting that runs, or is about to be resumed. */
export function RunningMeetingDialogs() {
  // These stores are independent of each other, so several dialogs can be mounted at once; the
  // order in the markup is then their order in the page.
  const { running, settings, ending, share, joinRequests } = useMeetingDesk();
  const device = useStore(running.deviceChooser);
  const setup = useStore(settings.dialog);
  // Holds a state, not a flag. A value other than "closed" mounts the dialog, and "ending" also
  // tells it that the ending is under way. `pause` works alike with "resuming".
  const end = useStore(ending.dialog);
  const pause = useStore(ending.pausedDialog);
  const isShareOpen = useStore(share.isOpen);
  const joinRequest = useStore(joinRequests.notice);
  return (
    <>
      {joinRequest && <JoinRequestNotice {...joinRequest} />}
      {device && <DeviceChooserDialog {...device} />}
      {setup && <Settings key={setup.mode} {...setup} />}
      {end !== 'closed' && <EndMeetingDialog isEnding={end === 'ending'} />}
      {pause !== 'closed' && <MeetingPausedDialog isResuming={pause === 'resuming'} />}
      {isShareOpen && <Share />}
    </>
  );
}

/**
 * A component of its own, so that its many stores are read only while the dialog is mounted. The
 * caller keys it by `mode`: another mode mounts a fresh dialog without the local state of the last
 * one.
 */
function Settings({ mode, openedNote, isBusy, error }: SettingsDialog) {
  const { record, settings } = useMeetingDesk();
  const { language } = useLanguage();
  // Shown only while the dialog has no error of its own, as `error ?? devicesError` prefers that
  // one.
  const devicesError = useStore(settings.inputs.error);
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

/**
 * The hooks stand right in the props, which is allowed because they run unconditionally and in the
 * same order on each render. Putting one behind a condition would break that.
 */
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
