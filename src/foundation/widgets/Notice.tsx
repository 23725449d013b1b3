import type { ReactNode, Ref } from 'react';
import { classNames } from './classNames';
import { type Icon, X } from './icons';
import { IconButton } from './IconButton';
import { Spinner } from './Spinner';
import { type Tone, tones } from './tones';

type NoticeProps = {
  ref?: Ref<HTMLDivElement>;
  tone: Tone;
  /** In place of the tone's own icon. */
  icon?: Icon;
  /** A spinner in place of the icon: the app is still at work on what the notice tells. */
  busy?: boolean;
  /** A button for what the user can do now, such as trying again. */
  action?: { label: string; onClick: () => void; disabled?: boolean };
  /** Shows a cross that calls `onClick`. */
  dismiss?: { label: string; onClick: () => void };
  className?: string;
  children: ReactNode;
};

/** One line in the page about what went wrong or well. */
export function Notice({
  ref,
  tone,
  icon: IconShape = tones[tone].icon,
  busy = false,
  action,
  dismiss,
  className,
  children,
}: NoticeProps) {
  return (
    <div
      ref={ref}
      className={classNames('Notice', className)}
      role={tones[tone].role}
      data-hue={tones[tone].hue}
    >
      {busy ? <Spinner size={18} /> : <IconShape size={18} aria-hidden />}
      <div className="Notice-text">{children}</div>
      {action && (
        <button
          type="button"
          className="Notice-action"
          onClick={action.onClick}
          disabled={action.disabled}
        >
          {action.label}
        </button>
      )}
      {dismiss && (
        <IconButton size="small" icon={X} label={dismiss.label} onClick={dismiss.onClick} />
      )}
    </div>
  );
}
