import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { RotateCcw } from '../../foundation/widgets/icons';
import { Slider } from '../../foundation/widgets/fields/Slider';
import { type EndpointTuning, endpointTuningLimits } from '../setup/endpointTuning';
import { endpointTuningFieldsTexts } from './EndpointTuningFields.texts';
import { FormSection } from './FormSection';

type TuningSlidersProps = {
  language: UiLanguage;
  value: EndpointTuning;
  onChange: (tuning: EndpointTuning) => void;
  /** Hands the decision back to the server. */
  onReset: () => void;
  disabled?: boolean;
};

type EndpointTuningFieldsProps = TuningSlidersProps & {
  expanded: boolean;
  onExpandedChange: (expanded: boolean) => void;
};

/** When a sentence counts as finished, for those who know that they need it. */
export function EndpointTuningFields({
  expanded,
  onExpandedChange,
  ...sliders
}: EndpointTuningFieldsProps) {
  const texts = endpointTuningFieldsTexts[sliders.language];
  return (
    <FormSection
      title={texts.title}
      summary={texts.hint}
      optional={texts.optional}
      open={expanded}
      onOpenChange={onExpandedChange}
    >
      <TuningSliders {...sliders} />
    </FormSection>
  );
}

const fields = [
  { field: 'maxEndpointDelayMs', label: 'delayLabel', hint: 'delayHint' },
  { field: 'endpointSensitivity', label: 'sensitivityLabel', hint: 'sensitivityHint' },
  { field: 'endpointLatencyAdjustmentLevel', label: 'levelLabel', hint: 'levelHint' },
] as const;

/** The three sliders alone, for forms with a heading of their own. */
export function TuningSliders({
  language,
  value,
  onChange,
  onReset,
  disabled = false,
}: TuningSlidersProps) {
  const texts = endpointTuningFieldsTexts[language];
  return (
    <div className="TuningSliders">
      {fields.map(({ field, label, hint }) => {
        const { min, max, step, shownDefault } = endpointTuningLimits[field];
        const shown = value[field] ?? shownDefault;
        return (
          <label key={field} className="TuningSliders-row">
            <span className="TuningSliders-words">
              <span className="Field-label">{texts[label]}</span>
              <span className="Field-hint">{texts[hint]}</span>
            </span>
            <Slider
              aria-label={texts[label]}
              min={min}
              max={max}
              step={step}
              value={shown}
              disabled={disabled}
              onChange={(number) => onChange({ ...value, [field]: number })}
            />
            <output className="TuningSliders-number">{shown}</output>
          </label>
        );
      })}
      <Button
        variant="ghost"
        size="small"
        icon={RotateCcw}
        className="TuningSliders-reset"
        disabled={disabled}
        onClick={onReset}
      >
        {texts.reset}
      </Button>
    </div>
  );
}
