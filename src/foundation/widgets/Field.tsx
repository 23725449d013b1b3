import { useId } from 'react';
import type { ReactNode } from 'react';
import { CharCounter } from './CharCounter';
import { classNames } from './classNames';
import { CircleAlert } from './icons';

/** What the control of a field must carry, so that label, hint and error belong to it. */
export type FieldControl = {
  id: string;
  'aria-describedby': string | undefined;
  'aria-invalid': true | undefined;
};

export type FieldProps = {
  label: ReactNode;
  hint?: ReactNode;
  /** Shown as "length/max", counted as the limit counts. */
  counter?: { length: number; max: number };
  /** What is wrong with the entry; the control turns red while there is one. */
  error?: string | null;
  className?: string;
};

/** Label, control, and what stands below it. `children` gets the attributes for the control. */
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
