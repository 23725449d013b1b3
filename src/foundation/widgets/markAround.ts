/**
 * For the `ref` of an element: as long as that is shown, the nearest `around` carries an attribute, by
 * which style sheets make room for it. With `:has()` in its place the browser searches the whole page
 * anew for each sentence of a running meeting.
 */
export const markAround =
  (around: string, attribute: `data-${string}`, value = '') =>
  (element: Element | null) => {
    const place = element?.closest(around);
    place?.setAttribute(attribute, value);
    return () => place?.removeAttribute(attribute);
  };
