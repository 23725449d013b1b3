/** Runs in the design's frame, so it may use nothing from out here. */
function keepLinksInside() {
  const isFullAddress = /^([a-z][a-z\d+.-]*:|[\\/]{2})/i;

  function guard(event: Event) {
    const { target } = event;
    if (event.defaultPrevented || !(target instanceof Element)) return;
    const address =
      event instanceof SubmitEvent
        ? (event.submitter?.getAttribute('formaction') ?? target.getAttribute('action'))
        : target.closest('a[href], area[href]')?.getAttribute('href');
    const link = address?.trim();
    if (link === undefined || isFullAddress.test(link)) return;
    event.preventDefault();
    const place = document.getElementById(link.slice(1));
    if (link.startsWith('#') && place) place.scrollIntoView();
    else if (link === '#' || link === '#top') window.scrollTo(0, 0);
  }

  for (const type of ['click', 'auxclick', 'submit']) {
    // The page's own scripts come first; an event that they keep to themselves is seen to before.
    window.addEventListener(type, guard);
    const guardStopped = (event: Event) => {
      const stop = event.stopPropagation.bind(event);
      event.stopPropagation = () => {
        guard(event);
        stop();
      };
    };
    window.addEventListener(type, guardStopped, true);
  }
}

/**
 * A design's page for its frame. There, "#" and relative addresses mean our own page: a press would
 * open the app inside the design. A `<base>` would cure that, but break the design's pictures.
 */
export const withLinksInside = (html: string): string =>
  `${html}<script>(${keepLinksInside.toString()})()</script>`;
