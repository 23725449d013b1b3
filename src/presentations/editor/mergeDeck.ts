import type {
  PresentationBundle,
  Slide,
  SlideDesign,
  SlideEntry,
} from '../../foundation/records/presentation';
import { keepEqual } from '../../foundation/stores/keepEqual';
import { mergeChanges } from '../../foundation/stores/mergeChanges';
import type { SlideItemGroup } from '../editing/slideItems';
import { slideItemLabel } from '../slides/slideItemText';
import type { OpenDeck } from './OpenDeck';
import { placesAfter, type Places, type SlideChange } from './slideChange';
import { groupItems } from './slideGroups';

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

const groups = ['bullets', 'visual_items'] satisfies SlideItemGroup[];

/** Items that came as plain texts are told apart like all others, and stay texts until they are edited. */
function mergeSlide(bases: readonly Slide[], mine: Slide, theirs: Slide): Slide {
  const entryOf = new Map<SlideEntry, SlideEntry>();
  const withItems = (slide: Slide): Slide => {
    const read = groups.flatMap((group) => {
      const entries = slide[group];
      if (!entries) return [];
      const items = groupItems(slide, group);
      for (const { item, place } of items) entryOf.set(item, entries[place]!);
      return [[group, items.map(({ item }) => item)]];
    });
    return { ...slide, ...Object.fromEntries(read) };
  };
  const own = withItems(mine);
  const merged = mergeChanges({
    bases: bases.map(withItems),
    mine: own,
    theirs: withItems(theirs),
  });
  for (const group of groups) {
    const items = merged[group];
    if (items && items === own[group]) merged[group] = mine[group];
    else if (items) merged[group] = items.map((item) => entryOf.get(item) ?? item);
  }
  return merged;
}

/**
 * The deck as the server has it by now, with all laid over that was changed here since `bases`, the decks
 * that the server may have held when it was last asked.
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
    const former = bases.map(({ bundle }) => bundle.slides[at]!);
    slides[place] = mergeSlide(former, slide, now);

    const designOf = ({ design }: OpenDeck) => design.slides?.[slide.index];
    const design = mergeChanges({
      bases: bases.map(designOf),
      mine: designOf(here),
      theirs: designs[now.index],
    });
    if (design) designs[now.index] = design;
    else delete designs[now.index];
  });
  return keepEqual<OpenDeck>(here, {
    status: 'open',
    bundle: { ...stored, slides },
    design: { ...stored.design_config, slides: designs },
  });
}
