import { memo } from 'react';
import {
  isSlideLayout,
  layoutVariants,
  normalizeVariantName,
  resolveLayoutAlias,
  type SlideVariant,
} from '../../slides/layouts';
import { variantFitsItemCount } from '../../slides/pickSlideVariant';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { TemplateTile } from '../TemplateTile';

type SlideTemplatesProps = {
  /** As the slide names them. */
  layout: string;
  variant: string | null | undefined;
  /** What the slide would choose by itself. */
  automatic: SlideVariant;
  itemCount: number;
  copy: PresentationPropertiesCopy;
  onChoose: (variant: SlideVariant | null) => void;
};

/** The templates of the slide's layout. Not drawn again for every letter of a text. */
export const SlideTemplates = memo(function SlideTemplates({
  layout: layoutName,
  variant,
  automatic,
  itemCount,
  copy,
  onChoose,
}: SlideTemplatesProps) {
  const layout = resolveLayoutAlias(layoutName);
  if (!isSlideLayout(layout)) return null;
  const variants: readonly SlideVariant[] = layoutVariants[layout];
  const selected = variants.find((name) => name === normalizeVariantName(variant)) ?? null;
  return (
    <section className="SlidePanel-part">
      <h3 className="SlidePanel-title">{copy.slideTemplate}</h3>
      <div className="TileGrid">
        {[null, ...variants].map((name, number) => (
          <TemplateTile
            key={name}
            layout={layout}
            variant={name}
            sample={name ?? automatic}
            number={number}
            copy={copy}
            selected={name === selected}
            unavailable={
              name && !variantFitsItemCount(layout, name, itemCount)
                ? copy.templateUnavailable
                : null
            }
            onChoose={onChoose}
          />
        ))}
      </div>
      <p className="SlidePanel-hint">{copy.templateHint}</p>
    </section>
  );
});
