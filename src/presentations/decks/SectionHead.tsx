import './SectionHead.css';
import type { ReactNode } from 'react';

type SectionHeadProps = { title: string; text: string; children: ReactNode };

/** What a list on the page itself is called, with its tools. */
export const SectionHead = ({ title, text, children }: SectionHeadProps) => (
  <div className="SectionHead">
    <div className="SectionHead-titles">
      <h2 className="SectionHead-title">{title}</h2>
      <p className="SectionHead-text">{text}</p>
    </div>
    {children}
  </div>
);
