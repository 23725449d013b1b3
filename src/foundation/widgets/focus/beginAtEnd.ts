/**
 * Browsers put the caret before the first letter of a long text when the app itself brings the user to its
 * field. Whoever changes a text goes on behind it. Call this once, for all pages.
 */
export function beginAtEnd(signal?: AbortSignal): void {
  const begun = new WeakSet<Element>();
  document.addEventListener(
    'focusin',
    ({ target: field }) => {
      if (!(field instanceof HTMLElement) || begun.has(field)) return;
      begun.add(field);
      // A press puts the caret where it has hit, after this.
      if (field.isContentEditable) {
        const selection = document.getSelection();
        selection?.selectAllChildren(field);
        selection?.collapseToEnd();
      } else if (field instanceof HTMLTextAreaElement && field.selectionEnd === 0)
        field.setSelectionRange(field.value.length, field.value.length);
    },
    { signal },
  );
}
