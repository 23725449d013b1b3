/*
 * Checks what a client sends when it saves a deck or adds a slide. `deckEdits` joins the slides
 * with their designs, which travel apart and meet through the slide number; `newSlideOrder` stands
 * alone.
 */
import { z } from 'zod';
import { layoutVariants, type SlideLayout } from '../../src/presentations/slides/layouts.ts';

const colour = z.string().regex(/^#[\da-f]{6}$/i);

/**
 * Every field may be left out, but an unknown one is refused.
 */
const slideDesign = z
  .strictObject({
    backgroundPreset: z.string().min(1),
    backgroundImage: z.string().min(1),
    textColor: colour,
    iconColor: colour,
    transition: z.enum(['fade', 'slide', 'zoom', 'convex', 'concave', 'none']),
    revealMode: z.enum(['manual', 'auto']),
    itemOrder: z.array(z.int().nonnegative()),
  })
  .partial();

/**
 * Keys are slide numbers as text: "12" passes, "0" and "01" don't. Other settings beside `slides`
 * are kept.
 */
export const designConfig = z.looseObject({
  slides: z.record(z.string().regex(/^[1-9]\d*$/), slideDesign).optional(),
});

/** Limits count UTF-16 units, as the client's fields do; `max` would count characters. */
const textUpTo = (limit: number) =>
  z.string().refine(({ length }) => length <= limit, `Expected at most ${limit} units`);

const text = z.string().nullable();
const style = z.looseObject({});
/** Whatever the generator wrote comes back as it was. */
const entries = z.array(z.union([z.string(), z.looseObject({}), z.null()]));

/**
 * Strict, so a slide sent with its `layout` or `icon_key` is refused.
 */
const slide = z.strictObject({
  index: z.int().positive(),
  variant: z.string().min(1).nullable(),
  type: textUpTo(80).min(1),
  type_html: text,
  type_style: style,
  title: textUpTo(120),
  title_html: text,
  title_style: style,
  subtitle: text,
  subtitle_html: text,
  subtitle_style: style,
  bullets: entries,
  visual_title: text,
  visual_title_html: text,
  visual_title_style: style,
  visual_items: entries,
  notes: text,
});

export const deckEdits = z.strictObject({ design_config: designConfig, slides: z.array(slide) });

/**
 * The refinement runs only after `layout` has passed as a known key, so its list of variants can
 * be looked up.
 */
export const newSlideOrder = z
  .strictObject({
    after_index: z.int().positive(),
    layout: z.enum(Object.keys(layoutVariants) as SlideLayout[]),
    variant: z.string().nullable(),
  })
  .refine(
    ({ layout, variant }) =>
      variant === null || layoutVariants[layout].some((name) => name === variant),
    'Expected a variant of the layout',
  );
