import type { ReactNode } from 'react';

export type PanelLayout = 'phone' | 'desktop';

type PanelHeadingProps = {
  title: string;
  count?: number;
  /** Stands at the right end. */
  children?: ReactNode;
};

export const PanelHeading = ({ title, count, children }: PanelHeadingProps) => (
  <div className="MeetingPanel-heading">
    <h2 className="MeetingPanel-title">
      {title}
      {count !== undefined && <span className="MeetingPanel-count">{count}</span>}
    </h2>
    {children}
  </div>
);
