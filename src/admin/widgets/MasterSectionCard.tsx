import type { ReactNode } from 'react';
import { Panel } from '../../foundation/widgets/Panel';

type MasterSectionCardProps = {
  title: string;
  description?: string;
  /** At the header's right end; below the title on narrow screens. */
  action?: ReactNode;
  className?: string;
  children: ReactNode;
};

export const MasterSectionCard = ({ description, ...panel }: MasterSectionCardProps) => (
  <Panel {...panel} subtitle={description} />
);
