import './steps.css';
import { classNames } from '../classNames';
import { DialogCard, type DialogCardProps } from './DialogCard';
import type { Icon } from '../icons';
import { Notice } from '../Notice';

type StepDialogProps = Omit<DialogCardProps, 'full' | 'badge'> & {
  icon: Icon;
  step: number;
  /** Stands above the buttons on every step. */
  error: string;
};

/** In low windows the whole card scrolls, and would stay where it was when the step changes. */
function showTop(step: HTMLElement | null) {
  // Not returned: newer browsers give a promise here, which React would take for a clean-up function.
  step?.closest('.Overlay-panel')?.scrollTo(0, 0);
}

/** A form in steps. Its size stays on all of them, so that its buttons never move. */
export function StepDialog({
  icon: IconShape,
  step,
  error,
  footer,
  className,
  children,
  ...card
}: StepDialogProps) {
  return (
    <DialogCard
      {...card}
      className={classNames('StepDialog', className)}
      full="768"
      badge={
        <span className="IconTile" data-size="large" data-hue="slate">
          <IconShape size={20} aria-hidden />
        </span>
      }
      footer={
        <>
          {error && <Notice tone="error">{error}</Notice>}
          {footer}
        </>
      }
    >
      <div key={step} ref={showTop} className="StepDialog-step">
        {children}
      </div>
    </DialogCard>
  );
}
