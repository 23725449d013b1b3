import { useId } from 'react';
import { Check } from '../../foundation/widgets/icons';

type ChoiceListProps<Choice extends string> = {
  label: string;
  choices: readonly Choice[];
  labels: Record<Choice, string>;
  /** May be none of them. */
  chosen: string;
  disabled: boolean;
  onChoose: (choice: Choice) => void;
};

/** All choices at once, with a tick at the chosen one. */
export function ChoiceList<Choice extends string>({
  label,
  choices,
  labels,
  chosen,
  disabled,
  onChoose,
}: ChoiceListProps<Choice>) {
  const name = useId();
  return (
    <div className="ChoiceList" role="radiogroup" aria-label={label}>
      {choices.map((choice) => (
        <label key={choice} className="ChoiceList-row">
          <input
            className="VisuallyHidden"
            type="radio"
            name={name}
            disabled={disabled}
            checked={choice === chosen}
            onChange={() => onChoose(choice)}
          />
          {labels[choice]}
          {choice === chosen && <Check size={18} aria-hidden />}
        </label>
      ))}
    </div>
  );
}
