const richTextFormats = ['bold', 'italic', 'underline', 'strikeThrough'] as const;

export type RichTextFormat = (typeof richTextFormats)[number];

export type RichTextCommand = RichTextFormat | 'undo' | 'redo' | 'removeFormat';

/**
 * Formats an editable element by the browser's own commands, and keeps its selection while buttons
 * and colour pickers have the focus. Lines end in `<br>`, since a slide's text knows no blocks. The
 * element must keep `white-space: normal`, or Enter writes a line feed that no slide shows.
 */
export class RichTextEditor {
  readonly #area: HTMLElement;
  readonly #onFormats: (formats: readonly RichTextFormat[]) => void;
  readonly #listening = new AbortController();
  #selected: Range | null = null;

  constructor(area: HTMLElement, onFormats: (formats: readonly RichTextFormat[]) => void) {
    this.#area = area;
    this.#onFormats = onFormats;
    const { signal } = this.#listening;
    area.addEventListener('beforeinput', this.#handleBeforeInput, { signal });
    document.addEventListener('beforeinput', this.#keepHistoryInside, { signal, capture: true });
    document.addEventListener('selectionchange', this.#followSelection, { signal });
  }

  run(command: RichTextCommand): void {
    this.#takeFocus();
    if (command === 'undo') this.#runInside('undo', 'redo');
    else if (command === 'redo') this.#runInside('redo', 'undo');
    else document.execCommand(command);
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

  #takeFocus(): void {
    const selection = document.getSelection();
    const isInside = this.#area.contains(selection?.anchorNode ?? null);
    const range = this.#selected;
    if (document.activeElement !== this.#area) this.#area.focus({ preventScroll: true });
    // Set anew, it would forget a format that was chosen for the next letters.
    if (isInside || !range) return;
    selection?.removeAllRanges();
    selection?.addRange(range);
  }

  /**
   * Browsers keep one history for the whole page, and its next step may lie in a field behind the
   * dialog. Commands tell of that only afterwards: such a step is taken back, and nobody hears of it.
   */
  #runInside(command: 'undo' | 'redo', opposite: 'undo' | 'redo'): void {
    let isOutside = false;
    const watch = (event: Event) => {
      if (this.#area.contains(event.target as Node)) return;
      event.stopImmediatePropagation();
      isOutside = true;
    };
    window.addEventListener('input', watch, true);
    document.execCommand(command);
    if (isOutside) document.execCommand(opposite);
    window.removeEventListener('input', watch, true);
    if (isOutside) this.#takeFocus();
  }

  /** The same for keys, which can be refused. */
  readonly #keepHistoryInside = (event: InputEvent): void => {
    const isHistory = event.inputType.startsWith('history');
    if (isHistory && !this.#area.contains(event.target as Node)) event.preventDefault();
  };

  readonly #followSelection = (): void => {
    const selection = document.getSelection();
    if (!selection?.rangeCount || !this.#area.contains(selection.anchorNode)) return;
    this.#selected = selection.getRangeAt(0).cloneRange();
    this.#onFormats(richTextFormats.filter((format) => document.queryCommandState(format)));
  };

  readonly #handleBeforeInput = (event: InputEvent): void => {
    const { inputType, dataTransfer } = event;
    if (inputType === 'insertParagraph') {
      if (document.execCommand('insertLineBreak')) event.preventDefault();
    } else if (inputType.startsWith('insertFrom') && dataTransfer) {
      // What is pasted or dropped brings its words and lines, not its look.
      event.preventDefault();
      const text = dataTransfer.getData('text/plain');
      if (text) document.execCommand('insertText', false, text);
    }
  };
}
