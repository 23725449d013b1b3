import { useId } from 'react';
import type { ReactNode } from 'react';
import { CharCounter } from './CharCounter';
import { classNames } from '../classNames';
import { CircleAlert } from '../icons';

/** Attributes for the control of a field, by which label, hint and error belong to it. */
export type FieldControl = {
  id: string;
  'aria-describedby': string | undefined;
  'aria-invalid': true | undefined;
};

export type FieldProps = {
  label: ReactNode;
  hint?: ReactNode;
  /** Shown as "length/max". `length` must be counted in the unit of the limit: see `countChars`. */
  counter?: { length: number; max: number };
  /** What is wrong with the entry. The control is red as long as there is an error. */
  error?: string | null;
  className?: string;
};

/** A control with label, error, hint and counter. `children` gets the attributes for the control. */
export function Field({
  label,
  hint,
  counter,
  error,
  className,
  children,
}: FieldProps & { children: (control: FieldControl) => ReactNode }) {
  const id = useId();
  const hintId = `${id}-hint`;
  const errorId = `${id}-error`;
  const described = [hint && hintId, error && errorId].filter(Boolean).join(' ');
  return (
    <div className={classNames('Field', className)}>
      <label className="Field-label" htmlFor={id}>
        {label}
      </label>
      {children({
        id,
        'aria-describedby': described || undefined,
        'aria-invalid': error ? true : undefined,
      })}
      {error && (
        <p className="Field-error" id={errorId}>
          <CircleAlert size={14} aria-hidden />
          {error}
        </p>
      )}
      {hint && (
        <p className="Field-hint" id={hintId}>
          {hint}
        </p>
      )}
      {counter && <CharCounter {...counter} />}
    </div>
  );
}
