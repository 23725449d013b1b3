import type { Ref } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Check } from '../../foundation/widgets/icons';
import type { slideLayoutTemplates } from '../editing/slideLayoutTemplates';
import { SlideLayoutThumbnail } from './thumbnails/SlideLayoutThumbnail';

type SlideLayoutTileProps = {
  ref?: Ref<HTMLButtonElement> | undefined;
  template: (typeof slideLayoutTemplates)[number];
  language: UiLanguage;
  selected: boolean;
  onChoose: () => void;
};

/** One layout that a new slide can have. */
export const SlideLayoutTile = ({
  ref,
  template: { layout, icon: IconShape, label },
  language,
  selected,
  onChoose,
}: SlideLayoutTileProps) => (
  <button ref={ref} type="button" className="Tile" aria-pressed={selected} onClick={onChoose}>
    <SlideLayoutThumbnail layout={layout} selected={selected} />
    <span className="Tile-label">
      <IconShape size={14} aria-hidden />
      {label[language]}
      {selected && <Check size={14} aria-hidden />}
    </span>
  </button>
);
