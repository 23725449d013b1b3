import { readStoredUser } from '../../foundation/api/storedSession';
import { DraftStore } from '../../foundation/stores/DraftStore';
import { watch } from '../../foundation/stores/Store';
import { DeckEditor } from './DeckEditor';
import { deckEditorRequests, type EditedDeck } from './deckEditorRequests';

/** By project, deck and user: what no save has brought to the server outlives the page. */
const unsavedDecks = new DraftStore<DeckEditor>(() => true);

/** A deck that was left with changes is found as it was, without its dialogs; others are opened anew. */
export function openDeckEditor(deck: EditedDeck): DeckEditor {
  // A text that was being written comes after its page, and so after the change to another user.
  const key = `${deck.projectId}/${deck.deckId}/${readStoredUser()?.id}`;
  const left = unsavedDecks.get(key);
  if (left) {
    left.endWriting();
    left.closeDialog();
    // Others may have changed it since, which a save takes over.
    left.autosave();
    return left;
  }
  const editor = new DeckEditor(deckEditorRequests(deck), deck);
  watch(editor.isUnsaved, (isUnsaved) =>
    isUnsaved ? unsavedDecks.set(key, editor) : unsavedDecks.remove(key),
  );
  return editor;
}
