const candidates =
  'a[href], button, input:not([type="hidden"]), select, textarea, summary, iframe, audio[controls], video[controls], [contenteditable="true"], [tabindex]';

const isUncheckedRadio = (element: HTMLElement, all: readonly HTMLElement[]) =>
  element instanceof HTMLInputElement &&
  element.type === 'radio' &&
  !element.checked &&
  all.some(
    (other) =>
      other instanceof HTMLInputElement &&
      other.checked &&
      other.name === element.name &&
      other.form === element.form,
  );

/** The elements in `root` at which Tab stops, in order. A group of radio buttons counts by its checked one. */
export function tabbableElements(root: HTMLElement): HTMLElement[] {
  const all = [...root.querySelectorAll<HTMLElement>(candidates)].filter(
    (element) =>
      element.tabIndex >= 0 &&
      !element.matches(':disabled') &&
      getComputedStyle(element).visibility !== 'hidden' &&
      element.getClientRects().length > 0,
  );
  return all.filter((element) => !isUncheckedRadio(element, all));
}
