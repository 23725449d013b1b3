import { useContext, useState } from 'react';
import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { OverlayHostContext } from './dialogs/overlayHost';
import { type Tone, tones } from './tones';

type ToastProps = {
  tone: Tone;
  place?: 'center' | 'right';
  /** Toasts lie below dialogs unless they wait for an answer or report on what a dialog does. */
  aboveDialogs?: boolean;
  /** In place of the tone's icon. */
  badge?: ReactNode;
  children: ReactNode;
};

/** Toasts stand below each other in here, so that none covers another. */
function findStack(aboveDialogs: boolean): HTMLElement {
  const selector = aboveDialogs ? '[data-above-dialogs]' : ':not([data-above-dialogs])';
  const found = document.querySelector<HTMLElement>(`.ToastStack${selector}`);
  if (found) return found;
  const stack = document.createElement('div');
  stack.className = 'ToastStack';
  stack.toggleAttribute('data-above-dialogs', aboveDialogs);
  // Else a press on a toast's button would take the focus from a dialog's field, and the focus would be lost
  // when the toast goes.
  stack.addEventListener('mousedown', (event) => {
    if (event.target instanceof Element && event.target.closest('button')) event.preventDefault();
  });
  return document.body.appendChild(stack);
}

/** A short message over the page. Its owner decides when it goes. */
export function Toast({
  tone,
  place = 'right',
  aboveDialogs = false,
  badge,
  children,
}: ToastProps) {
  const host = useContext(OverlayHostContext);
  const [stack] = useState(() => findStack(aboveDialogs));
  const { hue, icon: IconShape, role } = tones[tone];
  return createPortal(
    <div
      className="Toast"
      role={role}
      data-hue={hue}
      data-place={place}
      data-theme={host.theme}
      hidden={!host.shown}
    >
      {badge ?? <IconShape size={20} aria-hidden />}
      <div>{children}</div>
    </div>,
    stack,
  );
}
