/*
 * Draws the card in which a note is written and saved. The draft does not live here: `text` is a
 * store handed in with the editor, `NoteField` writes it, and the dialog and its save button read
 * only a yes or no derived from it, so that typing redraws the field alone. Closing and saving are
 * left to the desk's `notes`, whose state comes back as `isSaving` and `isChangedElsewhere`.
 */
import { useRef } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { Check } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { noteEditorLabels } from '../../meeting_capture/setup/meetingContext';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { NoteEditor } from '../room/MeetingNotes';
import { meetingDialogsTexts } from './meetingDialogs.texts';
import { NoteField } from './NoteField';
import { useActionError } from './useActionError';

/** Writes a new summary note, or changes an existing note. */
export function NoteEditorDialog({ note, text, isSaving, isChangedElsewhere }: NoteEditor) {
  const { notes } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  // A new note has no content, so its draft is compared with an empty text. For a note "Hi" the
  // draft "Hi!" counts as written, and deleting the "!" makes it unwritten again.
  const isWritten = useStore(text, (draft) => draft !== (note?.content ?? ''));
  const error = useActionError();
  // Shared by two components: `NoteField` attaches it to the textarea, and `DraftCard` takes it as
  // the element to focus first.
  const field = useRef<HTMLTextAreaElement>(null);
  const { editorTitle: title } = noteEditorLabels(note, language);
  return (
    <DraftCard
      isWritten={isWritten}
      blurred
      title={title}
      closeLabel={texts.close}
      busy={isSaving}
      initialFocus={field}
      onClose={notes.closeNoteEditor}
      footer={
        <>
          <Button onClick={notes.closeNoteEditor} disabled={isSaving}>
            {texts.cancel}
          </Button>
          <SaveButton text={text} label={texts.saveNote} isSaving={isSaving} />
        </>
      }
    >
      <NoteField
        ref={field}
        text={text}
        label={title}
        placeholder={texts.notePlaceholder}
        isSaving={isSaving}
      />
      {isChangedElsewhere && (
        <Notice tone="warning">
          <b>{texts.noteChanged}</b>
          {`\n${note?.content}`}
        </Notice>
      )}
      {error && <Notice tone="error">{error}</Notice>}
    </DraftCard>
  );
}

type SaveButtonProps = Pick<NoteEditor, 'text' | 'isSaving'> & { label: string };

function SaveButton({ text, label, isSaving }: SaveButtonProps) {
  const { saveNoteEditor } = useMeetingDesk().notes;
  // Trims for this test only and leaves the draft as it is. Two spaces in a new note keep the
  // button disabled, although the dialog already counts them as written.
  const isBlank = useStore(text, (draft) => draft.trim() === '');
  return (
    <Button
      variant="primary"
      icon={Check}
      busy={isSaving}
      disabled={isBlank}
      onClick={() => void saveNoteEditor()}
    >
      {label}
    </Button>
  );
}
