/*
 * Chooses one list of shapes for a layout and variant and draws it, or falls back to the layout's
 * own sketch when the lookup gives nothing.
 */
import { editorialVariants, playfulVariants } from '../../editing/slideOptions';
import type { SlideLayout, SlideVariant } from '../../slides/layouts';
import { editorialSketches } from './editorialSketches';
import { playfulSketches } from './playfulSketches';
import { SlideLayoutThumbnail } from './SlideLayoutThumbnail';
import { SlideSketch } from './SlideSketch';
import { variantSketches } from './variantSketches';

type SlideVariantThumbnailProps = {
  layout: SlideLayout;
  /** Without one the layout itself is shown. */
  variant: SlideVariant | null;
  selected: boolean;
};

/** What a slide looks like in one design of its layout. */
export function SlideVariantThumbnail({ layout, variant, selected }: SlideVariantThumbnailProps) {
  const isEditorial = variant !== null && editorialVariants.has(variant);
  // The first hit wins: the editorial and playful tables are keyed by layout, the last one by the
  // variant itself. That one is partial, so a variant may have no entry.
  const shapes =
    variant &&
    ((isEditorial && editorialSketches[layout]) ||
      (playfulVariants.has(variant) && playfulSketches[layout]) ||
      variantSketches[variant]);
  if (!shapes) return <SlideLayoutThumbnail layout={layout} selected={selected} />;
  return <SlideSketch shapes={shapes} selected={selected} plain={isEditorial} />;
}
