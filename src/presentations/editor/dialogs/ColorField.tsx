import { type ComponentProps, useEffect, useEffectEvent, useState } from 'react';
import { toHexColor } from './toHexColor';

type ColorFieldProps = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  /** Any colour; what the browser's field can't show becomes white. */
  value: string;
  onChange: (color: string) => void;
};

/**
 * A colour with its code. While people drag through the browser's picker it reports many times a
 * frame; `onChange` hears of it once.
 */
export function ColorField({ value, onChange, ...input }: ColorFieldProps) {
  const [picked, setPicked] = useState<string | null>(null);
  const shown = picked ?? toHexColor(value);
  const report = useEffectEvent(onChange);
  useEffect(() => {
    if (picked === null) return;
    const frame = requestAnimationFrame(() => {
      setPicked(null);
      report(picked);
    });
    return () => cancelAnimationFrame(frame);
  }, [picked]);

  return (
    <label className="ColorField">
      <input
        {...input}
        type="color"
        value={shown}
        onChange={({ target }) => setPicked(target.value)}
      />
      <span aria-hidden>{shown}</span>
    </label>
  );
}
