import { Button } from '../../foundation/widgets/Button';
import { ChevronDown, SlidersHorizontal } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { usePlan } from '../state/PlanContext';
import { scheduleTabTexts } from '../tab/scheduleTab.texts';

type FiltersButtonProps = {
  /** Of the filters, which stand below the toolbar's row. */
  panelId: string;
  isOpen: boolean;
  onToggle: () => void;
  /** How many of them are at work. */
  count: number;
};

/** Opens the filters that a toolbar has no room for, and tells how many are at work. */
export const FiltersButton = ({ panelId, isOpen, onToggle, count }: FiltersButtonProps) => (
  <Button
    icon={SlidersHorizontal}
    aria-expanded={isOpen}
    aria-controls={isOpen ? panelId : undefined}
    onClick={onToggle}
  >
    {scheduleTabTexts[usePlan().language].filters}
    {count > 0 && <Pill hue="blue">{count}</Pill>}
    <ChevronDown className="PlanToolbar-chevron" size={16} aria-hidden />
  </Button>
);
