import type { ReactNode } from 'react';
import { CircleAlert, CircleCheck, Info } from './icons';

const looks = {
  success: { hue: 'green', icon: CircleCheck },
  error: { hue: 'red', icon: CircleAlert },
  info: { hue: 'slate', icon: Info },
};

type StatusLineProps = { tone: keyof typeof looks; children: ReactNode };

/** How a save went, beside its button. */
export function StatusLine({ tone, children }: StatusLineProps) {
  const { hue, icon: IconShape } = looks[tone];
  return (
    <p className="StatusLine" role={tone === 'error' ? 'alert' : 'status'} data-hue={hue}>
      <IconShape size={16} aria-hidden />
      <span>{children}</span>
    </p>
  );
}
