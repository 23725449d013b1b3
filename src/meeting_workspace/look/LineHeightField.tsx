import { useState } from 'react';
import { TextField } from '../../foundation/widgets/TextField';

const least = 1;
const most = 2.5;

type LineHeightFieldProps = {
  label: string;
  value: number;
  /** Called with usable numbers only. */
  onChange: (value: number) => void;
};

export function LineHeightField({ label, value, onChange }: LineHeightFieldProps) {
  /** Half a number, or too large a one: the last usable value counts, and is shown again afterwards. */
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
