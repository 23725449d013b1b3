import './steps.css';
import type { ReactNode } from 'react';

type StepHeaderProps = {
  heading: string;
  text: string;
  /** The way to the other steps. */
  children?: ReactNode;
};

/** What the step that one is on is about. */
export function StepHeader({ heading, text, children }: StepHeaderProps) {
  return (
    <div className="StepHeader">
      {children}
      <div aria-live="polite">
        <h3 className="StepHeader-heading">{heading}</h3>
        <p className="StepHeader-text">{text}</p>
      </div>
    </div>
  );
}
