import { useStore } from '../../foundation/stores/Store';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { DeleteMeetingDialog } from './DeleteMeetingDialog';
import { DeleteNoteDialog } from './DeleteNoteDialog';
import { MeetingToast } from './MeetingToast';
import { NoteEditorDialog } from './NoteEditorDialog';
import { RunningMeetingDialogs } from './RunningMeetingDialogs';

/**
 * All dialogs over the screen of a meeting. Mounted once, beside the layouts of phone and desktop:
 * a change between these would otherwise close them.
 */
export function MeetingDialogs() {
  const { notes, deletion } = useMeetingDesk();
  const editor = useStore(notes.editor);
  const noteDeletion = useStore(notes.deletion);
  const deletionState = useStore(deletion.state);
  return (
    <>
      <RunningMeetingDialogs />
      {editor && <NoteEditorDialog {...editor} />}
      {noteDeletion && <DeleteNoteDialog {...noteDeletion} />}
      {(deletionState === 'confirming' || deletionState === 'deleting') && (
        <DeleteMeetingDialog isDeleting={deletionState === 'deleting'} />
      )}
      {deletionState === 'deleted' && <MeetingToast />}
    </>
  );
}
