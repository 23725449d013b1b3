import type { Slide, SlideDesign } from '../../foundation/records/presentation';

export type TemplateSlideProps = {
  slide: Slide;
  /** How many slides the deck has. */
  total: number;
  /** The deck's title: it decides which designs are chosen automatically. */
  variantSalt: string;
  slideDesign: SlideDesign;
};

/** One slide of a deck: a section for the slide engine. Drawn again only when its own slide changes. */
export function TemplateSlide({ slide }: TemplateSlideProps) {
  return (
    <section>
      <div className="velmio-template-slide" data-velmio-slide-index={slide.index} />
    </section>
  );
}
