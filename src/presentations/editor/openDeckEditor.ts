import { readStoredUser } from '../../foundation/api/storedSession';
import { DraftStore } from '../../foundation/stores/DraftStore';
import { watch } from '../../foundation/stores/Store';
import { DeckEditor } from './DeckEditor';
import { deckEditorRequests, type EditedDeck } from './deckEditorRequests';

/** By project and deck. Some have lost their page, as when a session runs out. */
const unsavedDecks = new DraftStore<DeckEditor>(() => true);

// Phones end apps that are out of sight.
document.addEventListener('visibilitychange', () => {
  if (document.visibilityState === 'hidden')
    for (const editor of unsavedDecks.values()) editor.autosave();
});

/** Each opening has an editor of its own. `load` gives it the deck, with all that was left unsaved. */
export function openDeckEditor(deck: EditedDeck, onClose: () => void) {
  const key = `${deck.projectId}/${deck.deckId}`;
  const openedBy = readStoredUser()?.id;
  const editor = new DeckEditor(deckEditorRequests(deck), deck, onClose);
  watch(editor.isUnsaved, (isUnsaved) => {
    // A text that was being written comes after its page, and so after the change to another user.
    const isOwn = [openedBy, undefined].includes(readStoredUser()?.id);
    if (isUnsaved && isOwn) unsavedDecks.set(key, editor);
    else if (unsavedDecks.get(key) === editor) unsavedDecks.remove(key);
  });
  return { editor, load: () => editor.load(unsavedDecks.get(key)) };
}
