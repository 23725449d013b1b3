/**
 * For the `ref` of an element. As long as the element is there, its nearest ancestor that matches `around`
 * carries the attribute, by which style sheets make room for the element. With `:has()` in place of the
 * attribute, the browser would search the whole page anew for each sentence of a running meeting.
 */
export const markAround =
  (around: string, attribute: `data-${string}`, value = '') =>
  (element: Element | null) => {
    const place = element?.closest(around);
    place?.setAttribute(attribute, value);
    return () => place?.removeAttribute(attribute);
  };
