import type { CSSProperties } from 'react';
import { Pill } from '../../foundation/widgets/Pill';

const colourless = '#64748b';

/** A label of an issue, in its own colour. */
export function IssueLabelChip({ label }: { label: { name: string; color?: string | null } }) {
  const color = label.color ?? '';
  const dot = { '--h-solid': /^#[\da-f]{6}$/i.test(color) ? color : colourless };
  return (
    <Pill dot style={dot as CSSProperties}>
      {label.name}
    </Pill>
  );
}
