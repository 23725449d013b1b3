import { mayHaveArrived } from '../../foundation/api/mayHaveArrived';
import { systemClock } from '../../foundation/clock';
import type {
  DesignConfig,
  PresentationBundle,
  Slide,
} from '../../foundation/records/presentation';
import { derive, Store } from '../../foundation/stores/Store';
import { type DesignPatch, editorSnapshot, patchDesigns, patchSlide } from '../editing/deckEdits';
import type { SlideLayout, SlideVariant } from '../slides/layouts';
import type { DeckRequests } from './deckEditorRequests';
import { arrivedDeck, lostTexts, matchSlides, mergeDeck } from './mergeDeck';
import type { OpenDeck } from './OpenDeck';
import {
  changedSlide,
  findChange,
  placeOrNext,
  type Places,
  type SlideChange,
} from './slideChange';
import { slidesWhileWriting, type WrittenSlide, writtenSlideOf } from './writtenSlide';

const autosaveDelayMs = 30_000;

type DeckState = { status: 'loading' } | { status: 'failed'; failure: unknown } | OpenDeck;

/** "failed" keeps all edits, like "dirty". */
export type SaveState =
  | { status: 'saved' | 'dirty' | 'saving' }
  | { status: 'failed'; failure: unknown };

/** New fields of a slide; those that follow from its old ones are worked out when their turn comes. */
export type ContentPatch = Partial<Slide> | ((slide: Slide) => Partial<Slide>);

/** Asks for a new slide behind `slide`, or whether `slide` is to go. */
export type SlideDialog = {
  kind: 'add' | 'delete';
  slide: Slide;
  isBusy: boolean;
  failure: unknown;
};

type EditorDialog = SlideDialog | { kind: 'unsaved' };

const noDesign = (): DesignConfig => ({ slides: {} });

const openDeck = (bundle: PresentationBundle): OpenDeck => ({
  status: 'open',
  bundle,
  design: bundle.design_config ?? noDesign(),
});

const isUnchanged = (before: OpenDeck, now: OpenDeck): boolean =>
  (before.design === now.design && before.bundle.slides === now.bundle.slides) ||
  editorSnapshot(before.design, before.bundle.slides) ===
    editorSnapshot(now.design, now.bundle.slides);

/** What the server has made of a saved deck, but no change that would reach into the fields on screen. */
const withAnswer = (sent: OpenDeck, saved: PresentationBundle): PresentationBundle =>
  mergeDeck([sent], sent, saved, matchSlides(sent.bundle.slides, saved.slides)).bundle;

/**
 * One deck while it is edited: the deck as its user sees it, and how much of that the server holds.
 * Another deck, or the same one opened again, gets an editor of its own.
 */
export class DeckEditor {
  readonly deck = new Store<DeckState>({ status: 'loading' });
  readonly saving = new Store<SaveState>({ status: 'saved' });
  readonly dialog = new Store<EditorDialog | null>(null);
  /** What was being written when its slide, item or dialog went, until the user has seen it. */
  readonly lostText = new Store('');
  /** Whether something would be lost with the editor. */
  readonly isUnsaved = derive(
    [this.saving, this.lostText],
    ({ status }, lostText) => status !== 'saved' || lostText !== '',
  );
  /** Grows when others delete the shown slide: its fields must not become those of the next one. */
  readonly lostSlides = new Store(0);
  /** Number of the slide that viewer and panel show. */
  readonly selectedSlide = new Store(1);
  /** The slide whose title or type is being written, as it was before. */
  readonly written = new Store<WrittenSlide | null>(null);
  /** The slides for the viewer. */
  readonly shownSlides = derive([this.deck, this.written], (deck, written) =>
    deck.status === 'open' ? slidesWhileWriting(deck.bundle, written) : [],
  );

  readonly #requests: DeckRequests;
  readonly #onClose: () => void;
  /** Whoever has written on slides sends them, whatever they may do by now: better refused than left out. */
  #sendsSlides: boolean;
  #loading: Promise<unknown> | null = null;
  #endAutosave = () => {};
  /** Ends the save under way, and those that wait for their turn. */
  #saves = new AbortController();
  #lastTurn: Promise<unknown> = Promise.resolve();
  /** A slide that the viewer will show in a moment; until then it speaks of others. */
  #pendingSlide: number | null = null;
  /** Its answer did not come, so nobody knows whether the server made it. */
  #unansweredChange: SlideChange | null = null;
  /** The dialog is still open that asked for it, and closes once it is made. */
  #isAwaited = false;
  /** What the server may hold: the deck as it was when both agreed, and one whose save has no answer yet. */
  #bases: readonly OpenDeck[] = [];
  /** The new numbers of the slides, for each time that others had added or removed some. */
  readonly #renumberings: ReadonlyMap<number, number>[] = [];

  /** Whoever does not manage the project saves the design alone. */
  constructor(requests: DeckRequests, { canManage = true } = {}, onClose = () => {}) {
    this.#requests = requests;
    this.#onClose = onClose;
    this.#sendsSlides = canManage;
  }

  /** Once; a deck that is being edited is never loaded again. `left` lost its page unsaved. */
  load(left?: DeckEditor): Promise<unknown> {
    return (this.#loading ??= left ? this.#goOnWith(left) : this.#load());
  }

  async #load(): Promise<void> {
    try {
      const bundle = await this.#requests.load();
      this.selectedSlide.set(bundle.slides[0]?.index ?? 1);
      this.#hold(bundle);
    } catch (failure) {
      console.error('Failed to load presentation preview', failure);
      this.deck.set({ status: 'failed', failure });
    }
  }

  /** Takes over its words alone. The save lays them over what others have made of the deck. */
  #goOnWith(left: DeckEditor): Promise<unknown> {
    this.#sendsSlides ||= left.#sendsSlides;
    this.#lastTurn = left.#lastTurn;
    this.#bases = left.#bases;
    this.selectedSlide.set(left.selectedSlide.getSnapshot());
    this.lostText.set(left.lostText.getSnapshot());
    this.deck.set(left.deck.getSnapshot());
    // Also while it waits for its turn.
    this.saving.set({ status: 'saving' });
    return this.savePresentationEdits();
  }

  // What is shown

  readonly selectSlide = (slideIndex: number): void => {
    this.#pendingSlide = null;
    if (this.written.getSnapshot()?.index !== slideIndex) this.endWriting();
    this.selectedSlide.set(slideIndex);
  };

  /** The viewer tells what it shows. */
  readonly followViewer = (slideIndex: number): void => {
    if (this.#pendingSlide === null || this.#pendingSlide === slideIndex) {
      this.selectSlide(slideIndex);
    }
  };

  /** Tells the slide's number whenever it is asked, or nothing once the slide is gone. */
  readonly followSlide = (slideIndex: number): (() => number | undefined) => {
    const known = this.#renumberings.length;
    return () =>
      this.#renumberings
        .slice(known)
        .reduce<number | undefined>((index, moved) => moved.get(index ?? 0), slideIndex);
  };

  // Edits

  /** Call it before each letter of a slide's title or type, and `endWriting` when the field is left. */
  readonly beginWriting = (slide: Slide): void => {
    if (this.written.getSnapshot()?.index !== slide.index) this.written.set(writtenSlideOf(slide));
  };

  readonly endWriting = (): void => this.written.set(null);

  readonly updateSlide = (slideIndex: number, patch: DesignPatch): void =>
    this.#edit((deck) => ({ ...deck, design: patchDesigns(deck.design, [slideIndex], patch) }));

  readonly applyAll = (patch: DesignPatch): void =>
    this.#edit((deck) => {
      const indexes = deck.bundle.slides.map(({ index }) => index);
      return { ...deck, design: patchDesigns(deck.design, indexes, patch) };
    });

  readonly updateContent = (slideIndex: number, patch: ContentPatch): void => {
    this.#sendsSlides = true;
    this.#edit((deck) => {
      const slide = deck.bundle.slides.find(({ index }) => index === slideIndex);
      if (!slide) return deck;
      const fields = typeof patch === 'function' ? patch(slide) : patch;
      return { ...deck, bundle: patchSlide(deck.bundle, slideIndex, fields) };
    });
  };

  #edit(change: (deck: OpenDeck) => OpenDeck): void {
    const deck = this.deck.getSnapshot();
    if (deck.status !== 'open') return;
    const changed = change(deck);
    if (changed === deck) return;
    this.deck.set(changed);
    // A save under way finds out by itself that it was overtaken.
    if (this.saving.getSnapshot().status !== 'saving') this.saving.set({ status: 'dirty' });
    this.#scheduleSave();
  }

  // Saving

  /** True when the server then holds exactly what is on screen. */
  readonly savePresentationEdits = (): Promise<boolean> => {
    this.cancelScheduledSave();
    return this.#inTurn((signal) => this.#save(signal));
  };

  /** Comes by itself; call it earlier when the editor goes out of sight without being closed. */
  readonly autosave = (): void => {
    // The user is just being asked.
    if (this.dialog.getSnapshot()?.kind === 'unsaved') return;
    this.cancelScheduledSave();
    void this.#inTurn(async (signal) => this.#hasChanges() && this.#save(signal));
  };

  /** With `abort` a save under way is given up as well. */
  cancelScheduledSave({ abort = false } = {}): void {
    this.#endAutosave();
    if (!abort) return;
    this.#saves.abort();
    this.#saves = new AbortController();
  }

  #scheduleSave(): void {
    this.cancelScheduledSave();
    const dialog = this.dialog.getSnapshot()?.kind;
    if (!this.#hasChanges() || dialog === 'unsaved' || dialog === 'add') return;
    this.#endAutosave = systemClock.after(autosaveDelayMs, this.autosave);
  }

  #hasChanges(): boolean {
    return this.saving.getSnapshot().status !== 'saved';
  }

  /** One after the other: a save must not overtake an older one, nor meet slides that were renumbered. */
  #inTurn<Result>(run: (signal: AbortSignal) => Promise<Result>): Promise<Result> {
    const { signal } = this.#saves;
    const turn = this.#lastTurn.then(() => run(signal));
    this.#lastTurn = turn;
    return turn;
  }

  async #save(signal: AbortSignal): Promise<boolean> {
    if (this.deck.getSnapshot().status !== 'open' || signal.aborted) return false;
    this.saving.set({ status: 'saving' });
    try {
      await this.#catchUp(signal);
      const sent = this.deck.getSnapshot();
      if (sent.status !== 'open' || signal.aborted) return false;
      this.#bases = [...this.#bases, sent];
      const slides = this.#sendsSlides ? sent.bundle.slides : null;
      const saved = await this.#requests.save(slides, sent.design, signal);
      const now = this.deck.getSnapshot();
      if (signal.aborted || now.status !== 'open') return false;
      const isNewest = isUnchanged(sent, now);
      const held = isNewest ? { ...now, bundle: withAnswer(now, saved) } : sent;
      this.#bases = [held];
      if (isNewest) this.deck.set(held);
      this.saving.set({ status: isNewest ? 'saved' : 'dirty' });
      return isNewest;
    } catch (failure) {
      if (!signal.aborted) this.saving.set({ status: 'failed', failure });
      return false;
    }
  }

  // Closing

  readonly requestClosePreview = (): void => {
    const { status } = this.saving.getSnapshot();
    if (status === 'saved') return this.closePresentationPreview();
    this.cancelScheduledSave({ abort: true });
    if (status === 'saving') this.saving.set({ status: 'dirty' });
    this.#openDialog({ kind: 'unsaved' });
  };

  /** Saves nothing. */
  readonly closePresentationPreview = (): void => {
    this.cancelScheduledSave({ abort: true });
    this.saving.set({ status: 'saved' });
    this.#onClose();
  };

  readonly saveAndClosePreview = async (): Promise<void> => {
    const isSaved = await this.savePresentationEdits();
    if (isSaved && !this.lostText.getSnapshot()) this.closePresentationPreview();
  };

  // Slides that come and go

  readonly requestAddSlide = (slide: Slide): void =>
    this.#openDialog({ kind: 'add', slide, isBusy: false, failure: null });

  readonly requestDeleteSlide = (slide: Slide): void =>
    this.#openDialog({ kind: 'delete', slide, isBusy: false, failure: null });

  readonly keepLostText = (text: string): void =>
    this.lostText.set(`${this.lostText.getSnapshot()}\n${text}`.trim());

  readonly forgetLostText = (): void => this.lostText.set('');

  readonly closeDialog = (): void => this.#openDialog(null);

  readonly forgetFailure = (): void => {
    const dialog = this.dialog.getSnapshot();
    if (dialog && dialog.kind !== 'unsaved') this.dialog.set({ ...dialog, failure: null });
  };

  #openDialog(dialog: EditorDialog | null): void {
    this.#isAwaited = false;
    this.dialog.set(dialog);
    this.#scheduleSave();
  }

  readonly addPresentationSlide = (
    layout: SlideLayout,
    variant: SlideVariant | null,
  ): Promise<void> =>
    this.#changeSlides('add', ({ index }) =>
      this.#requests.addSlide({ after_index: index, layout, variant }),
    );

  readonly deletePresentationSlide = (): Promise<void> =>
    this.#changeSlides('delete', ({ index }) => this.#requests.deleteSlide(index));

  /** Saves first: the answer replaces the whole deck. */
  async #changeSlides(
    kind: SlideDialog['kind'],
    send: (slide: Slide) => Promise<PresentationBundle>,
  ): Promise<void> {
    const dialog = this.dialog.getSnapshot();
    if (dialog?.kind !== kind || dialog.isBusy) return;
    this.cancelScheduledSave();
    this.dialog.set({ ...dialog, isBusy: true, failure: null });
    /** The dialog with the number that its slide has by then, but none that was opened since. */
    const asked = () => {
      const current = this.dialog.getSnapshot();
      return current?.kind === kind && current.isBusy ? current : null;
    };
    await this.#inTurn(async (signal) => {
      try {
        // Pressed again after a failure, it must not be made twice.
        if (this.#unansweredChange && (await this.#catchUp(signal))) return;
        if (!(await this.#save(signal))) throw new Error('The deck could not be saved before.');
        const slide = asked()?.slide;
        // Somebody else has removed it.
        if (!slide) return;
        const place = this.#placeOf(slide.index);
        await this.#makeChange({ kind, place }, () => send(slide));
      } catch (failure) {
        const current = asked();
        if (current) this.dialog.set({ ...current, isBusy: false, failure });
      }
    });
  }

  async #makeChange(change: SlideChange, send: () => Promise<PresentationBundle>): Promise<void> {
    try {
      const answer = await send();
      this.#hold(answer);
      this.#showSoon(answer.inserted_slide_index ?? changedSlide(change, answer)?.index);
      this.closeDialog();
    } catch (failure) {
      if (!mayHaveArrived(failure)) throw failure;
      this.#unansweredChange = change;
      this.#isAwaited = this.dialog.getSnapshot()?.kind === change.kind;
      // Without a line the next save asks again.
      if (!(await this.#catchUp(this.#saves.signal).catch(() => false))) throw failure;
    }
  }

  /**
   * Takes over what others have made of the deck, with all that was changed here laid over it: the server
   * knows no single slides, and refuses old numbers. Tells whether it has made the change that is awaited.
   */
  async #catchUp(signal: AbortSignal): Promise<boolean> {
    const stored = await this.#requests.loadAnew(signal);
    const change = this.#unansweredChange;
    this.#unansweredChange = null;
    const here = this.deck.getSnapshot();
    const base = arrivedDeck(this.#bases, stored);
    if (here.status !== 'open' || !base) return false;
    const { slides } = stored;
    const places = matchSlides(base.bundle.slides, slides, change);
    const deck = mergeDeck(this.#bases, here, stored, places);
    this.keepLostText(lostTexts(this.#bases[0]!, here, places).join('\n'));
    const isAwaited = this.#isAwaited;
    this.#bases = [openDeck(stored)];
    this.#renumber(places, slides);
    this.deck.set(deck);

    const made = change && findChange(change, places, slides.length);
    if (made === null || !isAwaited) return false;
    this.#showSoon(slides[made]?.index);
    this.closeDialog();
    return true;
  }

  /** What is shown, written or asked stays with its slide when that gets another number. */
  #renumber(places: Places, now: readonly Slide[]): void {
    const before = this.#slides();
    const moved = new Map(
      before.flatMap(({ index }, at) => {
        const slide = now[places[at] ?? -1];
        return slide ? [[index, slide.index] as const] : [];
      }),
    );
    if (before.length === now.length && before.every(({ index }) => moved.get(index) === index))
      return;
    this.#renumberings.push(moved);
    const standIn = (index: number) =>
      now[placeOrNext(places, this.#placeOf(index), now.length)]?.index ?? index;

    const written = this.written.getSnapshot();
    const writtenIndex = written && moved.get(written.index);
    this.written.set(writtenIndex ? { ...written, index: writtenIndex } : null);
    const dialog = this.dialog.getSnapshot();
    if (dialog && dialog.kind !== 'unsaved') {
      const { kind, slide } = dialog;
      const index = moved.get(slide.index) ?? (kind === 'add' ? standIn(slide.index) : null);
      if (index === null) this.closeDialog();
      else this.dialog.set({ ...dialog, slide: { ...slide, index } });
    }
    const selected = this.selectedSlide.getSnapshot();
    if (!moved.has(selected)) this.lostSlides.set(this.lostSlides.getSnapshot() + 1);
    const index = moved.get(selected) ?? standIn(selected);
    if (index !== selected) this.#showSoon(index);
  }

  #showSoon(slideIndex = 1): void {
    this.#pendingSlide = slideIndex;
    this.selectedSlide.set(slideIndex);
  }

  #placeOf(slideIndex: number): number {
    return this.#slides().findIndex(({ index }) => index === slideIndex);
  }

  #slides(): readonly Slide[] {
    const deck = this.deck.getSnapshot();
    return deck.status === 'open' ? deck.bundle.slides : [];
  }

  /** Takes over a deck as the server has it. */
  #hold(bundle: PresentationBundle): void {
    const deck = openDeck(bundle);
    this.#bases = [deck];
    this.deck.set(deck);
    this.saving.set({ status: 'saved' });
  }
}
