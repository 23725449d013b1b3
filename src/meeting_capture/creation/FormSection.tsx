import '../setup/setupCards.css';
import './meetingCreation.css';
import type { ReactNode } from 'react';
import { Collapsible } from '../../foundation/widgets/Collapsible';
import { Pill } from '../../foundation/widgets/Pill';

type FormSectionProps = {
  title: string;
  /** What is chosen in the section; until then, what it is for. */
  summary: string;
  /** The word "optional" in the reader's language. */
  optional: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
  children: ReactNode;
};

/** A part of a form that opens and closes. */
export function FormSection({ title, summary, optional, children, ...open }: FormSectionProps) {
  return (
    <Collapsible
      {...open}
      className="FormSection"
      title={
        <>
          <span className="FormSection-title">{title}</span>
          <Pill>{optional}</Pill>
          <span className="FormSection-summary">{summary}</span>
        </>
      }
    >
      {children}
    </Collapsible>
  );
}
