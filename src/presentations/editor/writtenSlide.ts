import type { PresentationBundle, Slide } from '../../foundation/records/presentation';
import { pickSlideVariant } from '../slides/pickSlideVariant';

/**
 * A slide without a template of its own gets one by its title and type. While somebody writes in them, the
 * one on screen stays, or the slide would look different with every letter.
 */
export type WrittenSlide = Pick<Slide, 'index' | 'title' | 'type'>;

export const writtenSlideOf = ({ index, title, type }: Slide): WrittenSlide => ({
  index,
  title,
  type,
});

/** The slide by which templates are chosen. */
export const templateSlide = (slide: Slide, written: WrittenSlide | null): Slide =>
  written?.index === slide.index ? { ...slide, title: written.title, type: written.type } : slide;

export function slidesWhileWriting(
  { slides, title }: PresentationBundle,
  written: WrittenSlide | null,
): Slide[] {
  if (!written) return slides;
  return slides.map((slide) =>
    slide.index === written.index
      ? { ...slide, variant: pickSlideVariant(templateSlide(slide, written), title) }
      : slide,
  );
}
