import type { Ref } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Check } from '../../foundation/widgets/icons';
import { slideLayoutTemplates } from '../editing/slideLayoutTemplates';
import type { SlideLayout } from '../slides/layouts';
import { SlideLayoutThumbnail } from './thumbnails/SlideLayoutThumbnail';

type SlideLayoutTileProps = {
  ref?: Ref<HTMLButtonElement> | undefined;
  layout: SlideLayout;
  language: UiLanguage;
  selected: boolean;
  onChoose: () => void;
};

/** One layout that a new slide can have. */
export function SlideLayoutTile({
  ref,
  layout,
  language,
  selected,
  onChoose,
}: SlideLayoutTileProps) {
  const { icon: IconShape, label } = slideLayoutTemplates[layout];
  return (
    <button ref={ref} type="button" className="Tile" aria-pressed={selected} onClick={onChoose}>
      <SlideLayoutThumbnail layout={layout} selected={selected} />
      <span className="Tile-label">
        <IconShape size={14} aria-hidden />
        {label[language]}
        {selected && <Check size={14} aria-hidden />}
      </span>
    </button>
  );
}
