import { Check } from '../../foundation/widgets/icons';
import type { SlideLayout, SlideVariant } from '../slides/layouts';
import type { PresentationPropertiesCopy } from './presentationProperties.texts';
import { SlideVariantThumbnail } from './thumbnails/SlideVariantThumbnail';

type TemplateTileProps = {
  layout: SlideLayout;
  /** Null lets the slide choose. */
  variant: SlideVariant | null;
  /** What is drawn for the automatic choice. */
  sample?: SlideVariant | null;
  /** Its number among the templates of the layout, from 1; 0 for the automatic choice. */
  number: number;
  copy: PresentationPropertiesCopy;
  selected: boolean;
  /** Why it can't be chosen. */
  unavailable?: string | null;
  onChoose: (variant: SlideVariant | null) => void;
};

/** One way to draw the slides of a layout. */
export function TemplateTile({
  layout,
  variant,
  sample = variant,
  number,
  copy,
  selected,
  unavailable,
  onChoose,
}: TemplateTileProps) {
  const label = variant ? `${copy.templateOption} ${number}` : copy.automaticTemplate;
  return (
    <button
      type="button"
      className="Tile"
      aria-pressed={selected}
      aria-label={unavailable ? `${label}: ${unavailable}` : undefined}
      title={unavailable ?? variant?.replaceAll('_', ' ') ?? label}
      disabled={Boolean(unavailable)}
      onClick={() => onChoose(variant)}
    >
      <SlideVariantThumbnail layout={layout} variant={sample} selected={selected} />
      <span className="Tile-label">
        {label}
        {selected && <Check size={14} aria-hidden />}
      </span>
      {unavailable && <small className="Tile-note">{unavailable}</small>}
    </button>
  );
}
