/*
 * Expands a compact deck seed into the full record that the service stores. `plantDeck` sends the
 * slides through `plantSlide`, which sends bullets and items through `plantEntry`; `writeDeck`
 * uses `plantSlide` on its own. A slide's design doesn't stay on the slide but moves into the
 * deck's `design_config`, under the slide's number.
 */
import type { Slide, SlideEntry } from '../../../src/foundation/records/presentation.ts';
import { daysAgo } from '../../serverTime.ts';
import type { StoredDeck } from '../StoredDeck.ts';
import type { DeckSeed, EntrySeed, SlideSeed } from './DeckSeed.ts';

export function plantDeck({ sources, share, state, theme, ...seed }: DeckSeed): StoredDeck {
  const [document_count, meeting_count, summary_count] = sources;
  // Without `share` both are null; with a token alone only the password is, which means that none
  // is asked for.
  const [share_token = null, sharePassword = null] = share ?? [];
  // `map` hands over the position too, which `plantSlide` needs for numbering.
  const slides = seed.slides.map(plantSlide);
  return {
    id: seed.id,
    title: seed.title,
    ai_title: seed.heading,
    created_at: daysAgo(seed.day),
    updated_at: daysAgo(seed.day),
    created_by: seed.by,
    document_count,
    meeting_count,
    summary_count,
    error: state === 'error' ? 'The summary “Customs office call” holds no text.' : null,
    writtenSince: state === 'generating' ? Date.now() : null,
    slides,
    design_config: {
      slides: Object.fromEntries(
        slides.map(({ index }, place) => [
          index,
          { backgroundPreset: theme, ...seed.slides[place]?.design },
        ]),
      ),
    },
    reveal_config: null,
    share_enabled: Boolean(share),
    share_token,
    sharePassword,
  };
}

/**
 * `design` is taken out here only to keep it off the finished slide.
 */
export function plantSlide(
  { design: _design, bullets = [], items = [], ...slide }: SlideSeed,
  place: number,
): Slide {
  // The seed's own fields come last and win, so a slide seeded as 5 in third place stays 5.
  return {
    index: place + 1,
    variant: null,
    type_html: null,
    type_style: {},
    title_html: null,
    title_style: {},
    subtitle: null,
    subtitle_html: null,
    subtitle_style: {},
    visual_title: null,
    visual_title_html: null,
    visual_title_style: {},
    notes: null,
    icon_key: null,
    bullets: bullets.map((entry, index) => plantEntry(entry, `main_${index + 1}`)),
    visual_items: items.map((entry, index) => plantEntry(entry, `visual_${index + 1}`)),
    ...slide,
  };
}

function plantEntry(entry: EntrySeed, id: string): SlideEntry {
  // Texts, null and ready-made objects pass through untouched, without the generated id.
  if (!Array.isArray(entry)) return entry;
  const [title, content, icon_key = null] = entry;
  return {
    id,
    title,
    title_html: null,
    content,
    content_html: null,
    icon_key,
    image: null,
    style: {},
    title_style: {},
    content_style: {},
  };
}
