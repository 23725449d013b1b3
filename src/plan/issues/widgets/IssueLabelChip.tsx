import type { CSSProperties } from 'react';
import { Pill } from '../../../foundation/widgets/Pill';
import { labelColor } from '../catalogs/catalogRules';

export function LabelDot({ color }: { color?: string | null }) {
  const dot = { '--h-solid': labelColor(color) };
  return <span className="Pill-dot" style={dot as CSSProperties} />; // React's type knows no variables
}

/** A label of an issue, in its own colour. */
export function IssueLabelChip({ label }: { label: { name: string; color?: string | null } }) {
  return (
    <Pill>
      <LabelDot color={label.color} />
      <span className="Truncate" title={label.name}>
        {label.name}
      </span>
    </Pill>
  );
}
