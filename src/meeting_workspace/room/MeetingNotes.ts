import type { MeetingNote } from '../../foundation/records/meeting';
import type { Readable, Store } from '../../foundation/stores/Store';

export type NoteEditor = {
  /** Null for a new note, which sums the meeting up. */
  note: MeetingNote | null;
  isSaving: boolean;
};

/** The notes of a meeting, what is being written, and what is about to be deleted. */
export type MeetingNotes = {
  /** By their time in the meeting; those without one come last. */
  notes: Readable<readonly MeetingNote[]>;
  filter: Store<'all' | 'mine'>;
  /** What the notes panel of a finished meeting looks for. */
  search: Store<string>;
  /** What passes both. */
  shownNotes: Readable<readonly MeetingNote[]>;
  /** How many notes are the user's own. */
  ownCount: Readable<number>;

  /** The next note of a running meeting. */
  draft: Store<string>;
  isAdding: Readable<boolean>;
  addMeetingNote: () => Promise<void>;

  /** Null while its dialog is closed. */
  editor: Readable<NoteEditor | null>;
  editorDraft: Store<string>;
  /** Opens the editor for a note, or for a new one. */
  openNoteEditor: (note?: MeetingNote) => void;
  closeNoteEditor: () => void;
  saveNoteEditor: () => Promise<void>;

  /** The note whose deletion is being asked about. */
  deletion: Readable<{ note: MeetingNote; isDeleting: boolean } | null>;
  requestDeleteNote: (note: MeetingNote) => void;
  cancelDeleteNote: () => void;
  deleteMeetingNote: () => Promise<void>;
};
