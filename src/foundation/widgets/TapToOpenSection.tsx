import { useState } from 'react';
import type { MouseEvent, ReactNode } from 'react';

type TapToOpenSectionProps = {
  className?: string;
  disabled?: boolean;
  children: (state: { open: boolean; onOpenChange: (open: boolean) => void }) => ReactNode;
};

/** A section that a tap anywhere on it opens. Its content closes it by `onOpenChange`. */
export function TapToOpenSection({ className, disabled = false, children }: TapToOpenSectionProps) {
  const [open, setOpen] = useState(false);

  function handleClick({ currentTarget, target }: MouseEvent<HTMLElement>) {
    // React also hands on the taps on a sheet that was opened from the section. Without this check, the
    // tap that closes the sheet would open the section again.
    const isOwn = target instanceof Node && currentTarget.contains(target);
    if (isOwn && !disabled) setOpen(true);
  }

  return (
    <div role="presentation" className={className} onClick={handleClick}>
      {children({ open, onOpenChange: setOpen })}
    </div>
  );
}
