import type { Icon } from '../icons';

type SegmentedProps<Value extends string> = {
  /** What is chosen here, for screen readers. */
  label: string;
  value: Value;
  /** With `iconOnly` the label becomes name and tooltip of the icon. */
  options: readonly { value: Value; label: string; icon?: Icon; iconOnly?: boolean }[];
  onChange: (value: Value) => void;
};

/** A few choices side by side, exactly one of them pressed. */
export function Segmented<Value extends string>({
  label,
  value,
  options,
  onChange,
}: SegmentedProps<Value>) {
  return (
    <fieldset className="Segmented" aria-label={label}>
      {options.map(({ value: option, label: text, icon: IconShape, iconOnly = false }) => (
        <button
          key={option}
          type="button"
          className="Segmented-option"
          aria-pressed={option === value}
          aria-label={iconOnly ? text : undefined}
          title={iconOnly ? text : undefined}
          onClick={() => onChange(option)}
        >
          {IconShape && <IconShape size={16} aria-hidden />}
          {!iconOnly && <span>{text}</span>}
        </button>
      ))}
    </fieldset>
  );
}
