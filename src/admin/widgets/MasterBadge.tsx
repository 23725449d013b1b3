/*
 * Gives the console's labels their coloured pill, limited to the five tones below.
 */
import type { ReactNode } from 'react';
import { Pill } from '../../foundation/widgets/Pill';

export type MasterTone = 'green' | 'amber' | 'red' | 'slate' | 'blue';

export const MasterBadge = ({ tone, children }: { tone: MasterTone; children: ReactNode }) => (
  <Pill hue={tone}>{children}</Pill>
);
