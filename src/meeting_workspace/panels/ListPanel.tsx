import './meetingPanels.css';
import type { ReactNode } from 'react';
import { Spinner } from '../../foundation/widgets/Spinner';
import { PanelHeading, type PanelLayout } from './PanelHeading';

type ListPanelProps = {
  layout: PanelLayout;
  title: string;
  /** The number beside the title, if not all rows count. */
  count?: number;
  /** Something in the list is being saved. */
  busy?: boolean;
  /** Stands in place of an empty list. */
  empty: ReactNode;
  /** The rows. */
  children: readonly ReactNode[];
};

/** A list beside the transcript. Only phones show its title: on desktops the dock names it. */
export const ListPanel = ({
  layout,
  title,
  children,
  count = children.length,
  busy = false,
  empty,
}: ListPanelProps) => (
  <div className="MeetingPanel">
    {layout === 'phone' ? (
      <PanelHeading title={title} count={busy ? undefined : count}>
        {busy && <Spinner />}
      </PanelHeading>
    ) : (
      busy && <Spinner />
    )}
    {children.length > 0 ? <ul className="MeetingPanel-list">{children}</ul> : empty}
  </div>
);
