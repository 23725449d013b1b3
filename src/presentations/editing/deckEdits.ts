import type {
  DesignConfig,
  PresentationBundle,
  Slide,
  SlideDesign,
} from '../../foundation/records/presentation';

/** Edits of a deck. Each gives new values and copies only what it changes, so that old ones stay whole. */

/** What is null, missing or empty takes the key away; the theme's own value applies again. */
export type DesignPatch = { [Key in keyof SlideDesign]?: SlideDesign[Key] | null };

export function patchDesignEntry(entry: SlideDesign | undefined, patch: DesignPatch): SlideDesign {
  const patched: Record<string, unknown> = { ...entry };
  for (const [key, value] of Object.entries(patch)) {
    if (value === null || value === undefined || value === '') delete patched[key];
    else patched[key] = value;
  }
  return patched;
}

/** Designs go by the slides' own numbers; slides without one get it. */
export const patchDesigns = (
  config: DesignConfig,
  slideIndexes: readonly number[],
  patch: DesignPatch,
): DesignConfig => ({
  ...config,
  slides: {
    ...config.slides,
    ...Object.fromEntries(
      slideIndexes.map((index) => [index, patchDesignEntry(config.slides?.[index], patch)]),
    ),
  },
});

export const patchSlide = (
  bundle: PresentationBundle,
  slideIndex: number,
  patch: Partial<Slide>,
): PresentationBundle => ({
  ...bundle,
  slides: bundle.slides.map((slide) =>
    slide.index === slideIndex ? { ...slide, ...patch } : slide,
  ),
});

/** The slides as they are saved. Layout and icon are the server's own and never sent. */
export const serializeSlidesForSave = (slides: readonly Slide[]) =>
  slides.map((slide) => ({
    index: slide.index,
    variant: slide.variant || null,
    type: slide.type || 'content',
    type_html: slide.type_html ?? null,
    type_style: slide.type_style ?? {},
    title: slide.title,
    title_html: slide.title_html ?? null,
    title_style: slide.title_style ?? {},
    subtitle: slide.subtitle ?? null,
    subtitle_html: slide.subtitle_html ?? null,
    subtitle_style: slide.subtitle_style ?? {},
    bullets: slide.bullets ?? [],
    visual_title: slide.visual_title ?? null,
    visual_title_html: slide.visual_title_html ?? null,
    visual_title_style: slide.visual_title_style ?? {},
    visual_items: slide.visual_items ?? [],
    notes: slide.notes ?? null,
  }));

/** Changes exactly when something changes that a save would send. */
export const editorSnapshot = (
  design: DesignConfig | null | undefined,
  slides: readonly Slide[],
): string =>
  JSON.stringify({ design_config: design ?? {}, slides: serializeSlidesForSave(slides) });
