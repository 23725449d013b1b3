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
    window.addEventListener(
      type,
      (event) => {
        // Registered anew for each event, and thus behind the page's own scripts: they come first.
        window.addEventListener(type, guard, { once: true });
        // An event that they keep to themselves is seen to before.
        for (const name of ['stopPropagation', 'stopImmediatePropagation'] as const) {
          const stop = event[name].bind(event);
          event[name] = () => {
            guard(event);
            stop();
          };
        }
      },
      true,
    );
  }
}

/**
 * A design's page for its frame. There, "#" and relative addresses mean our own page: a press would
 * open the app inside the design. A `<base>` would cure that, but break the design's pictures. The guard
 * stands in front, where no tag or comment that was cut off can swallow it.
 */
export const withLinksInside = (html: string): string =>
  `<script>(${keepLinksInside.toString()})()</script>${html}`;
