import '../desktop/meetingHeader.css';
import type { ReactNode } from 'react';
import type { Hue } from '../../foundation/widgets/hue';

export type StatusDotLook = { 'data-hue'?: Hue; 'data-motion'?: 'live' | 'working' };

export const StatusDot = ({ label, look }: { label: string; look: StatusDotLook }) => (
  <span
    className="StatusDot"
    // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- There is no picture to load.
    role="img"
    aria-label={label}
    title={label}
    {...look}
  />
);

type StatusWordsProps = {
  label: string;
  look: StatusDotLook;
  /** The clock, while there is one. */
  children?: ReactNode;
};

/** What a meeting is doing: a dot, the clock while it runs, and a word or two. */
export const StatusWords = ({ label, look, children }: StatusWordsProps) => (
  <div className="MeetingStatus">
    <StatusDot label={label} look={look} />
    {children && (
      <>
        {children}
        <span aria-hidden>•</span>
      </>
    )}
    <span className="Truncate">{label}</span>
  </div>
);
