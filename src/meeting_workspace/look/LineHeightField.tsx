import { useState } from 'react';
import { TextField } from '../../foundation/widgets/fields/TextField';

const least = 1;
const most = 2.5;

type LineHeightFieldProps = {
  label: string;
  value: number;
  /** Called with usable numbers only. */
  onChange: (value: number) => void;
};

export function LineHeightField({ label, value, onChange }: LineHeightFieldProps) {
  /** What is being typed, perhaps half a number. Afterwards the last usable value shows again. */
  const [typed, setTyped] = useState<string | null>(null);

  function type(text: string) {
    setTyped(text);
    const number = Number(text);
    if (number >= least && number <= most) onChange(number);
  }

  return (
    <TextField
      label={label}
      type="number"
      inputMode="decimal"
      min={least}
      max={most}
      step={0.05}
      value={typed ?? value}
      onChange={({ target }) => type(target.value)}
      onBlur={() => setTyped(null)}
    />
  );
}
