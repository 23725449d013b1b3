import type { Slide, SlideDesign } from '../../../foundation/records/presentation';
import { Select } from '../../../foundation/widgets/fields/Select';
import type { DesignPatch } from '../../editing/deckEdits';
import { slideTransitions } from '../../editing/slideOptions';
import { planSlide } from '../../slides/planSlide';
import { defaultSlideTransition } from '../../slides/slideTransition';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';

type AnimationTabProps = {
  slide: Slide;
  deckTitle: string;
  design: SlideDesign;
  copy: PresentationPropertiesCopy;
  onUpdate: (patch: DesignPatch) => void;
  onApplyAll: (patch: DesignPatch) => void;
};

export function AnimationTab({
  slide,
  deckTitle,
  design,
  copy,
  onUpdate,
  onApplyAll,
}: AnimationTabProps) {
  const { layout, variant } = planSlide(slide, deckTitle);
  const transition = design.transition || defaultSlideTransition(slide, layout, variant);
  return (
    <section className="SlidePanel-part">
      <div className="SlidePanel-row">
        <h3 className="SlidePanel-title">{copy.transition}</h3>
        <button type="button" className="TextLink" onClick={() => onApplyAll({ transition })}>
          {copy.applyAll}
        </button>
      </div>
      <Select
        aria-label={copy.transition}
        value={transition}
        onChange={({ currentTarget }) => onUpdate({ transition: currentTarget.value })}
      >
        {slideTransitions.map(({ value, label }) => (
          <option key={value} value={value}>
            {label}
          </option>
        ))}
      </Select>
    </section>
  );
}
