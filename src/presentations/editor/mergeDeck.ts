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

const textsOf = ({ type, title, subtitle, visual_title, notes, ...slide }: Slide): string[] => {
  const entries = [...(slide.bullets ?? []), ...(slide.visual_items ?? [])].map(slideItemLabel);
  const texts = [type, title, subtitle, visual_title, notes, ...entries];
  return [...new Set(texts.flatMap((text) => text?.trim() || []))];
};

/** The last of the decks that may have arrived at the server: a text that is new in it stands there. */
export function arrivedDeck(
  bases: readonly OpenDeck[],
  { slides }: PresentationBundle,
): OpenDeck | undefined {
  const stored = new Set(slides.flatMap(textsOf));
  const texts = bases.map(({ bundle }) => bundle.slides.flatMap(textsOf));
  return bases.findLast((_base, at) => {
    const former = texts[at - 1];
    return !former || texts[at]!.some((text) => stored.has(text) && !former.includes(text));
  });
}

/** More than all texts of a deck that stand on several slides, as those do with which new slides begin. */
const ownTextWeight = 1e6;

/**
 * Finds the slides of a deck in what others have made of it. Their numbers don't tell, since the server
 * counts anew when a slide comes or goes; but they keep layout and order, and most of the texts that no
 * other slide has. Where slides are alike, `change` decides, which may have been made.
 */
export function matchSlides(
  before: readonly Slide[],
  now: readonly Slide[],
  change: SlideChange | null = null,
): Places {
  const [textsBefore, textsNow] = [before.map(textsOf), now.map(textsOf)];
  const shared = new Set(
    [textsBefore, textsNow].flatMap((slides) =>
      slides.flat().filter((text, at, all) => all.indexOf(text) !== at),
    ),
  );
  const likeness = before.map(({ layout }, at) =>
    now.map((slide, place) => {
      if (layout !== slide.layout) return 0;
      const texts = textsBefore[at]!;
      // A slide without a word is known by its place alone.
      if (texts.length === 0) return 1;
      const kept = texts.filter((text) => textsNow[place]!.includes(text));
      return kept.reduce((sum, text) => sum + (shared.has(text) ? 1 : ownTextWeight), 0);
    }),
  );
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

/** What was written since `before` on slides that others have deleted. */
export const lostTexts = (before: OpenDeck, here: OpenDeck, places: Places): string[] =>
  here.bundle.slides.flatMap((slide, at) => {
    if (places[at] !== null) return [];
    const known = textsOf(before.bundle.slides[at]!);
    return textsOf(slide).filter((text) => !known.includes(text));
  });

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
