import { useId } from 'react';
import type { ReactNode } from 'react';
import { classNames } from '../classNames';
import { Overlay } from './Overlay';
import { useVisualViewport } from '../useVisualViewport';

type MobileSheetProps = {
  title: string;
  backLabel: string;
  /** Called by the back button, a back press and a back swipe; must stop rendering the sheet. */
  onClose: () => void;
  action?: { label: string; onClick: () => void; disabled?: boolean };
  /** `bottom` rises from the lower edge as far as its content needs; a press beside it closes it. */
  shape?: 'screen' | 'bottom';
  className?: string;
  children: ReactNode;
};

/** A layer that ends above the on-screen keyboard. It fills the screen by default. */
export function MobileSheet({
  title,
  backLabel,
  onClose,
  action,
  shape = 'screen',
  className,
  children,
}: MobileSheetProps) {
  const titleId = useId();
  return (
    <Overlay
      shape={shape}
      level="sheet"
      area={useVisualViewport()}
      onClose={onClose}
      closeOn={{ backdrop: shape === 'bottom' }}
      className={classNames('MobileSheet', className)}
      aria-labelledby={titleId}
    >
      <div className="MobileSheet-header">
        <button type="button" className="MobileSheet-back" onClick={onClose}>
          {backLabel}
        </button>
        <h2 className="MobileSheet-title" id={titleId}>
          {title}
        </h2>
        {action && (
          <button
            type="button"
            className="MobileSheet-action"
            disabled={action.disabled}
            onClick={action.onClick}
          >
            {action.label}
          </button>
        )}
      </div>
      <div className="MobileSheet-content">{children}</div>
    </Overlay>
  );
}
