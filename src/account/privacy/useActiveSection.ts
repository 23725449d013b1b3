import { useEffect, useState } from 'react';

type Sections = readonly (readonly [id: string, label: string])[];

const headingOf = (id: string) => document.querySelector(`#${CSS.escape(id)} > h2`);

/** Where a heading counts as reached, from the window's top. */
function readingLine(): number {
  const header = document.querySelector('.PrivacyDocument-header');
  const isSticky = header && getComputedStyle(header).position === 'sticky';
  return isSticky ? header.getBoundingClientRect().height + 16 : 96;
}

/** The section being read: the last one whose heading has reached the line, at first the first. */
function findActiveSection(sections: Sections, line: number): string | undefined {
  const targets = sections.flatMap(([id]) => {
    const top = headingOf(id)?.getBoundingClientRect().top;
    return top === undefined ? [] : [{ id, top }];
  });
  const last = targets.at(-1);
  if (!last) return undefined;
  const end = document.getElementById(last.id)?.getBoundingClientRect().bottom ?? Infinity;
  if (end <= window.innerHeight) {
    // The last sections are too short to come up to the line: the one jumped to counts, or the last.
    const jumpedTo = targets.find(({ id }) => `#${id}` === window.location.hash);
    const isInView = jumpedTo && jumpedTo.top >= 0 && jumpedTo.top < window.innerHeight;
    return (isInView ? jumpedTo : last).id;
  }
  const firstBelow = targets.findIndex(({ top }) => top > line);
  const reached = firstBelow < 0 ? targets.length : firstBelow;
  return targets[Math.max(0, reached - 1)]?.id;
}

/** Follows the reader without listening to every scroll, where the browser can tell what crosses a line. */
export function useActiveSection(sections: Sections) {
  const [activeId, setActiveId] = useState(sections[0]?.[0]);

  useEffect(() => {
    const update = () => setActiveId((id) => findActiveSection(sections, readingLine()) ?? id);
    const controller = new AbortController();
    const { signal } = controller;
    window.addEventListener('hashchange', update, { signal });
    if (!('IntersectionObserver' in window)) {
      document.addEventListener('scroll', update, { passive: true, signal });
      update();
      return () => controller.abort();
    }

    let observers: IntersectionObserver[] = [];
    function observe() {
      observers.forEach((observer) => observer.disconnect());
      const line = readingLine();
      const below = Math.max(window.innerHeight - line - 1, 0);
      const crossing = new IntersectionObserver(update, {
        rootMargin: `${-line}px 0px ${-below}px`,
      });
      const headings = sections.flatMap(([id]) => headingOf(id) ?? []);
      headings.forEach((heading) => crossing.observe(heading));
      const ending = new IntersectionObserver(update, { threshold: 1 });
      const lastSection = headings.at(-1)?.parentElement;
      if (lastSection) ending.observe(lastSection);
      observers = [crossing, ending];
      update();
    }
    observe();
    window.addEventListener('resize', observe, { signal });
    return () => {
      controller.abort();
      observers.forEach((observer) => observer.disconnect());
    };
  }, [sections]);

  return [activeId, setActiveId] as const;
}
