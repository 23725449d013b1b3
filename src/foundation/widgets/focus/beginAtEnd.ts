/**
 * Browsers put the caret before the first letter of a long text when the app itself brings the user to its
 * field. Whoever changes a text goes on behind it. Call this once, for all pages.
 */
export function beginAtEnd(signal?: AbortSignal): void {
  const begun = new WeakSet<Element>();
  document.addEventListener(
    'focusin',
    ({ target: field }) => {
      if (!(field instanceof HTMLTextAreaElement) || begun.has(field)) return;
      begun.add(field);
      // A press puts the caret where it has hit, after this.
      if (field.selectionEnd === 0) field.setSelectionRange(field.value.length, field.value.length);
    },
    { signal },
  );
}
