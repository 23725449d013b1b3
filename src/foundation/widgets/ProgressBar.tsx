import { classNames } from './classNames';
import type { Hue } from './hue';

type ProgressBarProps = {
  /** 0 to 100. */
  percent: number;
  /** Accessible name; leave it out where a text beside the bar says the same. */
  label?: string;
  hue?: Hue;
  className?: string;
};

export function ProgressBar({ percent, label, hue, className }: ProgressBarProps) {
  const shown = Math.min(Math.max(percent || 0, 0), 100);
  const meaning = label
    ? { role: 'progressbar', 'aria-label': label, 'aria-valuenow': Math.round(shown) }
    : { 'aria-hidden': true };
  return (
    <span className={classNames('ProgressBar', className)} data-hue={hue} {...meaning}>
      <span className="ProgressBar-part" style={{ width: `${shown}%` }} />
    </span>
  );
}
