import type { Hue } from './hue';

type ProgressBarProps = {
  /** 0 to 100. */
  percent: number;
  hue?: Hue;
};

/** For the eye only: screen readers need the figure in some text. */
export function ProgressBar({ percent, hue }: ProgressBarProps) {
  const shown = Math.min(Math.max(percent || 0, 0), 100);
  return (
    <span className="ProgressBar" data-hue={hue} aria-hidden>
      <span className="ProgressBar-part" style={{ width: `${shown}%` }} />
    </span>
  );
}
