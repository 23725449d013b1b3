import { useId } from 'react';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';

type SettingsCheckboxProps = {
  title: string;
  description?: string;
  checked: boolean;
  disabled: boolean;
  onChange: (checked: boolean) => void;
};

/** A tick box on a row of its own, with a line on what it does. */
export function SettingsCheckbox({ title, description, ...box }: SettingsCheckboxProps) {
  const descriptionId = useId();
  return (
    <Checkbox
      {...box}
      className="SettingsCheckbox"
      aria-label={title}
      aria-describedby={description ? descriptionId : undefined}
      label={
        <span>
          {title}
          {description && (
            <span className="SettingsCheckbox-description" id={descriptionId}>
              {description}
            </span>
          )}
        </span>
      }
    />
  );
}
