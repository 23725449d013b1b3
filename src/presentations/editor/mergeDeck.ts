import type { PresentationBundle, Slide, SlideDesign } from '../../foundation/records/presentation';
import { keepEqual } from '../../foundation/stores/keepEqual';
import { type DesignPatch, editorSnapshot, patchDesignEntry } from '../editing/deckEdits';
import { slideItemLabel } from '../slides/slideItemText';
import { keepTyped } from './keepTyped';
import type { OpenDeck } from './OpenDeck';
import { placesAfter, type Places, type SlideChange } from './slideChange';

const textsOf = ({ type, title, subtitle, notes, bullets, visual_items: items }: Slide) => {
  const entries = [...(bullets ?? []), ...(items ?? [])].map(slideItemLabel);
  const texts = [type, title, subtitle, notes, ...entries].map((text) => text?.trim());
  return [...new Set(texts.filter(Boolean))];
};

/**
 * Finds the slides of a deck in what others have made of it. Their numbers don't tell, since the server
 * counts anew when a slide comes or goes; but they keep layout and order, and most of their texts. Where
 * slides are alike, `change` decides, which may have been made.
 */
export function matchSlides(
  before: readonly Slide[],
  now: readonly Slide[],
  change: SlideChange | null = null,
): Places {
  const textsNow = now.map(textsOf);
  const likeness = before.map((slide) => {
    const texts = textsOf(slide);
    return now.map(({ layout }, place) =>
      layout === slide.layout
        ? 1 + texts.filter((text) => textsNow[place]!.includes(text)).length
        : 0,
    );
  });
  // The most that can be alike from these two places on.
  const best = [...before, null].map(() => [...now, null].map(() => 0));
  for (let at = before.length - 1; at >= 0; at--) {
    for (let place = now.length - 1; place >= 0; place--) {
      best[at]![place] = Math.max(
        best[at + 1]![place]!,
        best[at]![place + 1]!,
        best[at + 1]![place + 1]! + likeness[at]![place]!,
      );
    }
  }
  const expected = change && placesAfter(change, before.length);
  const sum = expected?.reduce<number>(
    (total, place, at) => total + (place === null ? 0 : (likeness[at]![place] ?? 0)),
    0,
  );
  const hasCount = now.length - before.length === (change?.kind === 'add' ? 1 : -1);
  if (expected && hasCount && sum === best[0]![0]) return expected;

  let place = 0;
  return before.map((_, at) => {
    for (; place < now.length; place++) {
      const alike = likeness[at]![place]!;
      const most = best[at]![place];
      if (alike > 0 && most === best[at + 1]![place + 1]! + alike) return place++;
      if (most === best[at + 1]![place]) return null;
    }
    return null;
  });
}

const isSameSlide = (one: Slide, other: Slide): boolean =>
  one === other || editorSnapshot(null, [one]) === editorSnapshot(null, [other]);

const designChange = (before: SlideDesign = {}, now: SlideDesign = {}): DesignPatch => {
  const keys = Object.keys({ ...before, ...now }) as (keyof SlideDesign)[];
  const changed = keys.filter((key) => keepEqual<unknown>(before[key], now[key]) !== before[key]);
  return Object.fromEntries(changed.map((key) => [key, now[key]]));
};

/**
 * The deck as the server has it by now, with the slides and designs laid over that were changed here. They
 * were if they differ from any of `bases`, the decks that the server may have held when it was last asked.
 */
export function mergeDeck(
  bases: readonly OpenDeck[],
  here: OpenDeck,
  stored: PresentationBundle,
  places: Places,
): OpenDeck {
  const slides = [...stored.slides];
  const designs: Record<string, SlideDesign> = { ...stored.design_config?.slides };
  here.bundle.slides.forEach((slide, at) => {
    const place = places[at] ?? null;
    if (place === null) return;
    const now = slides[place]!;
    const mine = { ...slide, index: now.index };
    const isChanged = bases.some(({ bundle }) => !isSameSlide(bundle.slides[at]!, slide));
    slides[place] = isChanged ? mine : keepTyped(mine, now);

    const designOf = ({ design }: OpenDeck) => design.slides?.[slide.index];
    const changes = bases.map((base) => designChange(designOf(base), designOf(here)));
    const patch: DesignPatch = Object.assign({}, ...changes);
    if (Object.keys(patch).length > 0)
      designs[now.index] = patchDesignEntry(designs[now.index], patch);
  });
  return keepEqual<OpenDeck>(here, {
    status: 'open',
    bundle: { ...stored, slides },
    design: { ...stored.design_config, slides: designs },
  });
}
