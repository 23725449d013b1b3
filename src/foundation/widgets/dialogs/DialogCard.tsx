import { useId } from 'react';
import type { FormEvent, ReactNode } from 'react';
import { classNames } from '../classNames';
import { IconButton } from '../IconButton';
import { X } from '../icons';
import { Overlay } from './Overlay';
import type { OverlayOptions } from './Overlay';
import { useVisualViewport } from '../useVisualViewport';

export type DialogCardProps = Omit<OverlayOptions, 'onClose'> & {
  title: ReactNode;
  subtitle?: ReactNode;
  /** A small picture before the title. */
  badge?: ReactNode;
  /** Names the cross; without it there is none, and the buttons alone close the card. */
  closeLabel?: string;
  onClose: () => void;
  /** Stays in sight above the body, such as the steps of a form. */
  top?: ReactNode;
  /** Buttons that stay in sight while the body scrolls. */
  footer?: ReactNode;
  /** Makes the card a form; a button of type "submit" in the footer sends it, and so does Enter. */
  onSubmit?: () => void;
  /** Fills the screen up to this width. */
  full?: '640' | '768';
  /** `bottom` rises from the lower edge, with a grip, and stays above the on-screen keyboard. */
  shape?: 'card' | 'bottom';
  /** Keeps a card with a text field in it above the on-screen keyboard. */
  aboveKeyboard?: boolean;
  blurred?: boolean;
  className?: string;
  /** Lets other style sheets reach each part: "x" names them "x-panel", "x-header" and so on. */
  partNames?: string;
  children: ReactNode;
};

/** Header with title and maybe a cross, a body that scrolls, and a footer that does not. */
export function DialogCard({
  title,
  subtitle,
  badge,
  closeLabel,
  top,
  footer,
  onSubmit,
  full,
  aboveKeyboard = false,
  className,
  partNames,
  children,
  ...overlay
}: DialogCardProps) {
  const outerName = (part: string) => partNames && `${partNames}-${part}`;
  const titleId = useId();
  const subtitleId = useId();
  const viewport = useVisualViewport();

  function submit(event: FormEvent) {
    event.preventDefault();
    if (!overlay.busy) onSubmit?.();
  }

  const content = (
    <>
      <div className={classNames('DialogCard-header', outerName('header'))}>
        {badge}
        <div className="DialogCard-titles">
          <h2 className="DialogCard-title" id={titleId}>
            {title}
          </h2>
          {subtitle && (
            <p className="DialogCard-subtitle" id={subtitleId}>
              {subtitle}
            </p>
          )}
        </div>
        {closeLabel && (
          <IconButton
            className={outerName('close')}
            icon={X}
            label={closeLabel}
            onClick={overlay.onClose}
            disabled={overlay.busy}
          />
        )}
      </div>
      {top}
      <div className={classNames('DialogCard-body', outerName('body'))}>{children}</div>
      {footer && (
        <div className={classNames('DialogCard-footer', outerName('footer'))}>{footer}</div>
      )}
    </>
  );

  return (
    <Overlay
      {...overlay}
      area={aboveKeyboard || overlay.shape === 'bottom' ? viewport : null}
      layerClass={outerName('overlay')}
      className={classNames('DialogCard', className, outerName('panel'))}
      aria-labelledby={titleId}
      aria-describedby={subtitle ? subtitleId : undefined}
      data-full={full}
    >
      {onSubmit ? (
        <form className="DialogCard-content" noValidate onSubmit={submit}>
          {content}
        </form>
      ) : (
        <div className="DialogCard-content">{content}</div>
      )}
    </Overlay>
  );
}
