import { useState } from 'react';
import { ColorInput } from '../../foundation/widgets/ColorInput';
import { oncePerFrame } from './oncePerFrame';

type ColorFieldProps = {
  label: string;
  /** As "#rrggbb". */
  value: string;
  onChange: (value: string) => void;
};

/** A colour with its code. The slide follows while the picker is dragged. */
export function ColorField({ label, value, onChange }: ColorFieldProps) {
  // The picker would jump back if its field lagged behind it.
  const [picked, setPicked] = useState<string | null>(null);
  const [inFrame] = useState(oncePerFrame);
  return (
    <label className="ColorField">
      <ColorInput
        aria-label={label}
        value={picked ?? value}
        onChange={(color) => {
          setPicked(color);
          inFrame(() => onChange(color));
        }}
        onBlur={() => setPicked(null)}
      />
      <span aria-hidden>{picked ?? value}</span>
    </label>
  );
}
