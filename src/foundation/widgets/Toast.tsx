import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { CircleAlert, CircleCheck, Info, TriangleAlert } from './icons';

const icons = { success: CircleCheck, warning: TriangleAlert, error: CircleAlert, info: Info };
const hues = { success: 'green', warning: 'amber', error: 'red', info: 'blue' };

type ToastProps = {
  tone: keyof typeof icons;
  place?: 'center' | 'right';
  /** Toasts lie below dialogs unless they report on what a dialog does. */
  aboveDialogs?: boolean;
  children: ReactNode;
};

/** A short message over the page. Its owner decides when it goes. */
export function Toast({ tone, place = 'right', aboveDialogs = false, children }: ToastProps) {
  const IconShape = icons[tone];
  return createPortal(
    <div
      className="Toast"
      role={tone === 'error' ? 'alert' : 'status'}
      data-hue={hues[tone]}
      data-place={place}
      data-above-dialogs={aboveDialogs || undefined}
    >
      <IconShape size={20} aria-hidden />
      <div>{children}</div>
    </div>,
    document.body,
  );
}
