import { apiClient } from '../../foundation/api/apiClient';
import { deleteIfThere } from '../../foundation/api/deleteIfThere';
import { mayHaveArrived } from '../../foundation/api/mayHaveArrived';
import { writeOrFind } from '../../foundation/api/writeOrFind';
import { isRecord } from '../../foundation/isRecord';
import type { MeetingNote } from '../../foundation/records/meeting';
import { derive, type Readable, Store } from '../../foundation/stores/Store';
import { foldSearchText } from '../../foundation/text/foldSearchText';
import type { DeskContext } from '../desk/DeskContext';
import type { ProblemText } from '../desk/problems';
import { sortNotesByElapsed } from '../transcript/notePlacement';
import { NoteDrafts, type SentNote } from './NoteDrafts';
import { createNote } from './RoomCommands';
import { ServerRows } from './ServerRows';

export type NoteEditor = {
  /** Null for a new note, which sums the meeting up. */
  note: MeetingNote | null;
  text: Store<string>;
  isSaving: boolean;
  /** Somebody else has changed the note since the editor was opened; `note` is the changed one. */
  isChangedElsewhere: boolean;
};

export type UnsavedNote = { words: string; problem: ProblemText | null };

const notSaved = 'Could not save meeting note.';

/** The notes of a meeting, what is being written, and what is about to be deleted. */
export class MeetingNotes {
  readonly notes: ServerRows<MeetingNote>;
  readonly filter = new Store<'all' | 'mine'>('all');
  /** The words that are looked for in the notes of a finished meeting. */
  readonly search = new Store('');
  /** The notes that pass filter and search. */
  readonly shownNotes: Readable<readonly MeetingNote[]>;
  readonly ownCount: Readable<number>;

  /** Why the notes could not be refreshed. */
  readonly loadError = new Store<string | null>(null);

  readonly drafts: NoteDrafts;
  readonly draft: Store<string>;
  #latestAddition: Promise<void> = Promise.resolve();

  /** Null while its dialog is closed. */
  readonly editor = new Store<NoteEditor | null>(null);
  /** Texts of the edited note that the user has seen or sent: any other is a colleague's change. */
  #knownTexts: readonly string[] = [];

  /** The note whose deletion is being asked about. */
  readonly deletion = new Store<{ note: MeetingNote; isDeleting: boolean } | null>(null);

  readonly #context: DeskContext;

  constructor(context: DeskContext) {
    const { record, userId, facts } = context;
    const isOwn = (note: MeetingNote) => note.created_by === userId;
    this.#context = context;
    this.drafts = new NoteDrafts(context);
    this.draft = this.drafts.next;
    this.notes = new ServerRows(`${record.path}/notes`, { sort: sortNotesByElapsed });
    this.ownCount = derive([this.notes], (notes) => notes.filter(isOwn).length);
    this.shownNotes = derive(
      [this.notes, this.filter, this.search, facts],
      (notes, filter, search, { isLiveCapable }) => {
        const words = isLiveCapable ? '' : foldSearchText(search).trim();
        const chosen = filter === 'mine' ? notes.filter(isOwn) : notes;
        return words ? chosen.filter((note) => searchedText(note).includes(words)) : chosen;
      },
    );
  }

  /**
   * Starts with what the meeting's former screen has not saved, or with what a reload has left. The
   * returned function ends it.
   */
  readonly open = (former?: Promise<UnsavedNote>): (() => void) => {
    const end = this.drafts.open();
    if (former) void this.#awaitUnsaved(former);
    else void this.drafts.takeUp(this.#find);
    return end;
  };

  readonly load = async (): Promise<void> => {
    await this.notes.load();
    this.loadError.set(null);
  };

  /** Loads the notes after a colleague has changed them. A failure is only told in `loadError`. */
  readonly refresh = (): Promise<void> =>
    this.load().catch(() => this.loadError.set('Could not refresh meeting notes.'));

  /** Adds what is written to the running meeting, at this moment of it. */
  readonly addMeetingNote = (): Promise<void> =>
    (this.#latestAddition = this.#add(this.#latestAddition));

  async #add(former: Promise<void>): Promise<void> {
    const { facts, elapsedSeconds, actionError } = this.#context;
    const content = this.draft.getSnapshot().trim();
    if (!content || !facts.getSnapshot().isLiveCapable) return former;
    const note = { content, elapsed_seconds: elapsedSeconds.getSnapshot() };
    actionError.clear();
    // The next one can be typed at once.
    this.draft.set('');
    const isLost = this.drafts.findLost(content) !== undefined;
    const isAdded =
      (isLost ? null : await this.#tellRoom(note)) ??
      (await actionError.watch(() => this.#create(note), notSaved));
    // What is not saved comes back in the order in which it was written.
    await former;
    if (!isAdded) this.drafts.giveBack(content);
  }

  /** Called when the screen goes away. Returns the words that were not saved, and why. */
  readonly leave = async (): Promise<UnsavedNote> => {
    await this.#latestAddition;
    this.drafts.offerClosing();
    return { words: this.draft.getSnapshot(), problem: this.#context.actionError.getSnapshot() };
  };

  async #awaitUnsaved(note: Promise<UnsavedNote>): Promise<void> {
    const { words, problem } = await note;
    this.drafts.giveBack(words);
    // The former screen may have saved its words late: the drafts kept in this tab and the notes
    // loaded here are then out of date.
    this.drafts.keepAnew();
    void this.refresh();
    if (problem) this.#context.actionError.set(problem);
  }

  /** Sends the note through the room, and tells whether it has arrived; null when there is no room. */
  async #tellRoom(note: { content: string; elapsed_seconds: number }): Promise<boolean | null> {
    const answer = this.#context.commands.ask(
      { type: 'note_create', ...note },
      ({ type, note: created }) =>
        type === 'note_created' && isRecord(created) && this.#hasArrived(sent, created),
    );
    if (answer === null) return null;
    const sent = this.drafts.send(note.content, this.notes.getSnapshot());
    const outcome = await answer;
    const hasArrived = outcome === 'done' || Boolean(await this.#find(sent).catch(() => undefined));
    if (hasArrived || outcome === 'refused') this.drafts.settle(sent);
    else this.#context.actionError.set(notSaved);
    return hasArrived;
  }

  /** Whether the sent note is this one. */
  #hasArrived(sent: SentNote, { id = '', created_by, content }: Partial<MeetingNote>): boolean {
    const isOwn = created_by === this.#context.userId && content?.trim() === sent.content;
    return isOwn && this.drafts.assign(sent, id);
  }

  /** A sent note that the server has after all, though its answer was lost. */
  readonly #find = async (sent: SentNote): Promise<MeetingNote | undefined> => {
    await this.notes.load();
    return this.notes.getSnapshot().find((note) => this.#hasArrived(sent, note));
  };

  /** A note that belongs to no moment of the meeting. Its words stay in their draft until then. */
  readonly createSummaryNote = (
    content: string,
    draft: SentNote['draft'] = 'closing',
  ): Promise<MeetingNote> => this.#create({ content, elapsed_seconds: null }, draft);

  async #create(
    note: { content: string; elapsed_seconds: number | null },
    draft: SentNote['draft'] = null,
  ): Promise<MeetingNote> {
    const lost = this.drafts.findLost(note.content);
    const sent = this.drafts.send(note.content, this.notes.getSnapshot(), draft);
    const find = () => this.#find(sent);
    const post = () => createNote(this.notes.path, note);
    const write = async () => {
      const created = await post();
      // A lost note of the same words may have passed for this one: then that is still missing.
      return this.drafts.assign(sent, created.id) ? created : ((await find()) ?? post());
    };
    const arrived = lost && (await find());
    try {
      const created = arrived ?? (await writeOrFind(write, find));
      this.drafts.settle(sent);
      this.notes.put(created);
      return created;
    } catch (error) {
      if (!mayHaveArrived(error)) this.drafts.settle(sent);
      throw error;
    }
  }

  readonly openNoteEditor = (note: MeetingNote | null = null): void => {
    if (note && !note.can_edit) return;
    this.#context.actionError.clear();
    if (!note) this.drafts.offerClosing();
    this.#knownTexts = note ? [note.content] : [];
    const draft = note ? this.drafts.edit(note) : { text: this.draft, isChangedElsewhere: false };
    this.editor.set({ note, ...draft, isSaving: false });
  };

  readonly closeNoteEditor = (): void => {
    const { isSaving, text } = this.editor.getSnapshot() ?? {};
    if (isSaving) return;
    this.editor.set(null);
    text?.set('');
  };

  readonly saveNoteEditor = async (): Promise<void> => {
    const editor = this.editor.getSnapshot();
    const content = editor?.text.getSnapshot().trim();
    if (!editor || editor.isSaving || !content) return;
    const { note, text } = editor;
    const typed = text.getSnapshot();
    this.editor.set({ ...editor, isSaving: true });
    let others: MeetingNote | undefined;
    const isDone = await this.#context.actionError.watch(async () => {
      others = note ? await this.#findOthersText(note, content) : undefined;
      if (others) return;
      if (note) await this.updateNote(note, content);
      else await this.createSummaryNote(content, 'next');
    }, notSaved);
    if (others) {
      this.#knownTexts = [others.content];
      this.notes.put(others);
      this.editor.set({ note: others, text, isSaving: false, isChangedElsewhere: true });
      return;
    }
    this.editor.set(isDone ? null : { ...editor, isSaving: false });
    // Removes the saved words only: unsaved ones of the former screen may stand before them.
    if (isDone) text.set(text.getSnapshot().slice(0, -typed.length).trimEnd());
  };

  /** The note if somebody else has changed it: saving `content` would overwrite that unseen. */
  async #findOthersText(
    { id }: Pick<MeetingNote, 'id'>,
    content: string,
  ): Promise<MeetingNote | undefined> {
    const { data } = await apiClient.get<readonly MeetingNote[]>(this.notes.path, { fresh: true });
    // If the answer to `content` is lost, the next try must not take it for a colleague's change.
    this.#knownTexts = [...this.#knownTexts, content];
    return data.find((note) => note.id === id && !this.#knownTexts.includes(note.content));
  }

  async updateNote({ id }: Pick<MeetingNote, 'id'>, content: string): Promise<void> {
    const { data } = await apiClient.patch<MeetingNote>(
      `${this.notes.path}/${encodeURIComponent(id)}`,
      { content },
    );
    this.notes.put(data);
  }

  async dropNote({ id }: Pick<MeetingNote, 'id'>): Promise<void> {
    await deleteIfThere(`${this.notes.path}/${encodeURIComponent(id)}`);
    this.notes.drop(id);
  }

  readonly requestDeleteNote = (note: MeetingNote): void => {
    if (!note.can_delete) return;
    this.#context.actionError.clear();
    this.deletion.set({ note, isDeleting: false });
  };

  readonly cancelDeleteNote = (): void => {
    if (!this.deletion.getSnapshot()?.isDeleting) this.deletion.set(null);
  };

  readonly deleteMeetingNote = async (): Promise<void> => {
    const { note, isDeleting } = this.deletion.getSnapshot() ?? {};
    if (!note || isDeleting) return;
    this.deletion.set({ note, isDeleting: true });
    const isDeleted = await this.#context.actionError.watch(
      () => this.dropNote(note),
      'Could not delete meeting note.',
    );
    this.deletion.set(isDeleted ? null : { note, isDeleting: false });
  };
}

const searchedText = ({ author_name: author, content }: MeetingNote) =>
  foldSearchText(`${author ?? ''} ${content}`);
