export const richTextFormats = ['bold', 'italic', 'underline', 'strikeThrough'] as const;

export type RichTextFormat = (typeof richTextFormats)[number];

export type RichTextCommand = RichTextFormat | 'undo' | 'redo' | 'removeFormat';

/**
 * Formats an editable element by the browser's own commands, and keeps its selection while buttons
 * and colour pickers have the focus. Lines end in `<br>`, since a slide's text knows no blocks.
 */
export class RichTextEditor {
  readonly #area: HTMLElement;
  readonly #onFormats: (formats: readonly RichTextFormat[]) => void;
  readonly #untouched: string;
  readonly #listening = new AbortController();
  #selected: Range | null = null;
  #undoneSteps = 0;

  constructor(area: HTMLElement, onFormats: (formats: readonly RichTextFormat[]) => void) {
    this.#area = area;
    this.#onFormats = onFormats;
    this.#untouched = area.innerHTML;
    const { signal } = this.#listening;
    area.addEventListener('beforeinput', this.#handleBeforeInput, { signal });
    area.addEventListener('input', this.#handleInput, { signal });
    document.addEventListener('selectionchange', this.#followSelection, { signal });
  }

  run(command: RichTextCommand): void {
    this.#takeFocus();
    if (command === 'undo' && !this.#canUndo()) return;
    if (command === 'redo' && this.#undoneSteps === 0) return;
    document.execCommand(command);
    this.#followSelection();
  }

  setColor(color: string): void {
    this.#takeFocus();
    // Only colours go into styles: left on, the mode would write underlines in a form of its own.
    document.execCommand('styleWithCSS', false, 'true');
    document.execCommand('foreColor', false, color);
    document.execCommand('styleWithCSS', false, 'false');
  }

  dispose(): void {
    this.#listening.abort();
  }

  /** Browsers keep one history for the page: its next step may lie in a field behind the dialog. */
  #canUndo(): boolean {
    return this.#area.innerHTML !== this.#untouched;
  }

  #holdsSelection(): boolean {
    return this.#area.contains(document.getSelection()?.anchorNode ?? null);
  }

  #takeFocus(): void {
    const range = this.#holdsSelection() ? null : this.#selected;
    if (document.activeElement !== this.#area) this.#area.focus({ preventScroll: true });
    if (!range) return;
    const selection = document.getSelection();
    selection?.removeAllRanges();
    selection?.addRange(range);
  }

  readonly #followSelection = (): void => {
    const selection = document.getSelection();
    if (!selection?.rangeCount || !this.#holdsSelection()) return;
    this.#selected = selection.getRangeAt(0).cloneRange();
    this.#onFormats(richTextFormats.filter((format) => document.queryCommandState(format)));
  };

  readonly #handleInput = (event: Event): void => {
    const { inputType } = event as InputEvent;
    if (inputType === 'historyUndo') this.#undoneSteps += 1;
    else if (inputType === 'historyRedo') this.#undoneSteps -= 1;
    else this.#undoneSteps = 0;
  };

  readonly #handleBeforeInput = (event: InputEvent): void => {
    const { inputType, dataTransfer } = event;
    if (inputType === 'insertParagraph') {
      if (document.execCommand('insertLineBreak')) event.preventDefault();
    } else if (inputType === 'historyUndo') {
      if (!this.#canUndo()) event.preventDefault();
    } else if (inputType === 'historyRedo') {
      if (this.#undoneSteps === 0) event.preventDefault();
    } else if (inputType.startsWith('insertFrom') && dataTransfer) {
      // What is pasted or dropped brings its words and lines, not its look.
      event.preventDefault();
      const text = dataTransfer.getData('text/plain');
      if (text) document.execCommand('insertText', false, text);
    }
  };
}
