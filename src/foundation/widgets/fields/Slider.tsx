import type { ComponentProps, CSSProperties } from 'react';
import { classNames } from '../classNames';

type SliderProps = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  value: number;
  min: number;
  max: number;
  onChange: (value: number) => void;
};

/** Sets a number between `min` and `max`. Name it by a `Field` or by `aria-label`. */
export function Slider({ value, min, max, onChange, className, style, ...input }: SliderProps) {
  const part = max > min ? (value - min) / (max - min) : 0;
  const filled = { '--slider-filled': `${Math.min(Math.max(part, 0), 1) * 100}%` };
  return (
    <input
      {...input}
      className={classNames('Slider', className)}
      style={{ ...style, ...(filled as CSSProperties) }}
      type="range"
      min={min}
      max={max}
      value={value}
      onChange={(event) => onChange(event.target.valueAsNumber)}
    />
  );
}
