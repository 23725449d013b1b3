import './steps.css';
import type { ReactNode } from 'react';

type StepHeaderProps = {
  heading: string;
  text: string;
  /** Leads to the other steps. */
  children?: ReactNode;
};

/** Heading and explanation of the current step of a form. */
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
