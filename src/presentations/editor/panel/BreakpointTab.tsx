import type { Slide, SlideDesign } from '../../../foundation/records/presentation';
import { Checkbox } from '../../../foundation/widgets/fields/Checkbox';
import { Select } from '../../../foundation/widgets/fields/Select';
import type { DesignPatch } from '../../editing/deckEdits';
import { planSlide } from '../../slides/planSlide';
import { revealStepNumber } from '../../slides/revealDesign';
import type { RevealStep } from '../../slides/slidePlan';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';

/** Entry k of a design's `itemOrder` belongs to entry k of this list. */
const slideRevealItems = (slide: Slide, deckTitle: string): RevealStep[] =>
  planSlide(slide, deckTitle).steps;

type BreakpointTabProps = {
  slide: Slide;
  deckTitle: string;
  design: SlideDesign;
  copy: PresentationPropertiesCopy;
  onUpdate: (patch: DesignPatch) => void;
};

/** Whether a slide uncovers its items one by one, and in which order. */
export function BreakpointTab({ slide, deckTitle, design, copy, onUpdate }: BreakpointTabProps) {
  const steps = slideRevealItems(slide, deckTitle);
  const isManual = design.revealMode === 'manual';
  const stored: unknown[] = Array.isArray(design.itemOrder) ? design.itemOrder : [];
  const order = steps.map(({ index }) => revealStepNumber(stored[index], index));
  return (
    <section>
      <div className="SlidePanel-part">
        <h3 className="SlidePanel-title">{copy.breakpoint}</h3>
        <div>
          <Checkbox
            label={<span>{isManual ? copy.manualReveal : copy.autoReveal}</span>}
            checked={isManual}
            onChange={(isTicked) =>
              onUpdate(
                isTicked
                  ? { revealMode: 'manual', itemOrder: order }
                  : { revealMode: 'auto', itemOrder: null },
              )
            }
          />
          <p className="SlidePanel-hint">{steps.length > 0 ? copy.itemOrder : copy.noItems}</p>
        </div>
      </div>
      {steps.map(({ index, label, detail }) => (
        <div className="StepRow" key={index}>
          <span>
            <span className="StepRow-label Truncate">{label}</span>
            {detail !== label && (
              <span className="StepRow-detail Truncate">{detail.replace(`${label}: `, '')}</span>
            )}
          </span>
          <Select
            aria-label={label}
            disabled={!isManual}
            value={order[index]}
            onChange={({ currentTarget }) =>
              onUpdate({
                revealMode: 'manual',
                itemOrder: order.with(index, Number(currentTarget.value)),
              })
            }
          >
            {/* Its own may lie beyond them, where the slide had more items. */}
            {[...new Set([0, ...steps.map((step) => step.index + 1), order[index]])].map((turn) => (
              <option key={turn}>{turn}</option>
            ))}
          </Select>
        </div>
      ))}
    </section>
  );
}
