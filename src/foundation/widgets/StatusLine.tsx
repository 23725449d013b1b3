import type { ReactNode } from 'react';
import { type Tone, tones } from './tones';

type StatusLineProps = { tone: Tone; children: ReactNode };

/** How a save went, beside its button. */
export function StatusLine({ tone, children }: StatusLineProps) {
  const { hue, icon: IconShape, role } = tones[tone];
  return (
    <p className="StatusLine" role={role} data-hue={hue}>
      <IconShape size={16} aria-hidden />
      <span>{children}</span>
    </p>
  );
}
