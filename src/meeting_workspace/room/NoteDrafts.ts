import type { MeetingNote } from '../../foundation/records/meeting';
import { Store } from '../../foundation/stores/Store';
import type { DeskContext } from '../desk/DeskContext';
import { TabMemory } from '../desk/TabMemory';

/** A note that was sent and has no answer yet. It is none of `knownIds`, the notes before it. */
export type SentNote = { content: string; knownIds: ReadonlySet<string> };

const joinLines = (...texts: (string | undefined)[]) => texts.filter(Boolean).join('\n');

/** The notes that the user is writing or has just sent. They survive a reload. */
export class NoteDrafts {
  /** The note being written. What is left of it when the meeting ends begins the summary note. */
  readonly next = new Store('');
  /** The note with which the meeting is to end. */
  readonly closing = new Store('');
  /** The latest note that was sent, until its answer is there. */
  sent: SentNote | null = null;
  /** What was not saved of former notes, and now begins the next one. */
  #returned = '';
  readonly #memory: Record<'next' | 'closing' | 'sent', TabMemory>;

  constructor(context: Pick<DeskContext, 'userId' | 'record'>) {
    this.#memory = {
      next: new TabMemory('note', context),
      closing: new TabMemory('closingNote', context),
      sent: new TabMemory('sentNote', context),
    };
  }

  /** Stores the drafts in this tab until the returned function is called. */
  readonly open = (): (() => void) => {
    const ends = [this.next.subscribe(this.#keepNext), this.closing.subscribe(this.#keepClosing)];
    return () => ends.forEach((end) => end());
  };

  readonly #keepNext = (): void => this.#memory.next.write(this.next.getSnapshot());
  readonly #keepClosing = (): void => this.#memory.closing.write(this.closing.getSnapshot());

  /** Stores the drafts of now, in place of those that a former screen has left. */
  readonly keepAnew = (): void => {
    this.#keepNext();
    this.#keepClosing();
  };

  /** Restores the drafts after a reload, which may have cut off the answer to a note. */
  readonly takeUp = async (
    find: (sent: SentNote) => Promise<MeetingNote | undefined>,
  ): Promise<void> => {
    this.next.set(this.#memory.next.read());
    this.closing.set(this.#memory.closing.read());
    const [content, ...knownIds] = this.#memory.sent.readList();
    if (content === undefined) return;
    const sent = (this.sent = { content, knownIds: new Set(knownIds) });
    const texts = [this.next, this.closing];
    if (!texts.some((text) => text.getSnapshot().includes(content))) this.giveBack(content);
    if (!(await find(sent).catch(() => undefined))) return;
    this.settle(sent);
    for (const text of texts) if (text.getSnapshot().trim() === content) text.set('');
  };

  /** Puts words that were not saved before the next note, but after those that came back earlier. */
  readonly giveBack = (words: string): void => {
    const next = this.next.getSnapshot();
    const isFormerThere = `${next}\n`.startsWith(`${this.#returned}\n`);
    const former = isFormerThere ? this.#returned : '';
    this.#returned = joinLines(former, words);
    this.next.set(joinLines(this.#returned, former ? next.slice(former.length + 1) : next));
  };

  /** Moves the closing note to the next one, when the meeting does not end with it. */
  readonly offerClosing = (): void => {
    this.giveBack(this.closing.getSnapshot().trim());
    this.closing.set('');
  };

  /** Call it once the closing note is saved: a reload must not bring it back. */
  readonly forgetClosing = (): void => this.#memory.closing.write('');

  readonly send = (content: string, known: readonly MeetingNote[]): SentNote => {
    const knownIds = known.map(({ id }) => id);
    const [unanswered] = this.#memory.sent.readList();
    this.#memory.sent.writeList([joinLines(unanswered, content), ...knownIds]);
    return (this.sent = { content, knownIds: new Set(knownIds) });
  };

  /** Call it when a note has arrived, or certainly has not. */
  readonly settle = (sent: SentNote): void => {
    if (this.sent !== sent) return;
    this.sent = null;
    this.#memory.sent.writeList([]);
  };
}
