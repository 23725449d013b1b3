import './steps.css';
import { Check } from '../icons';

type StepsProps = {
  labels: readonly string[];
  /** Counted from 1. */
  step: number;
};

/** The steps of a form, with the current one marked. */
export function Steps({ labels, step }: StepsProps) {
  return (
    <ol className="Steps">
      {labels.map((label, index) => {
        const number = index + 1;
        const state = number < step ? 'done' : number === step ? 'current' : 'next';
        return (
          <li
            key={label}
            className="Steps-step"
            data-state={state}
            aria-current={state === 'current' ? 'step' : undefined}
          >
            <span className="Steps-number">
              {state === 'done' ? <Check size={14} aria-hidden /> : number}
            </span>
            {label}
          </li>
        );
      })}
    </ol>
  );
}
