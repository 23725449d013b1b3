import { useState } from 'react';
import type { MouseEvent, ReactNode } from 'react';

type TapToOpenSectionProps = {
  className?: string;
  disabled?: boolean;
  children: (state: { open: boolean; onOpenChange: (open: boolean) => void }) => ReactNode;
};

/** A section that opens when it is tapped anywhere; its content closes it. */
export function TapToOpenSection({ className, disabled = false, children }: TapToOpenSectionProps) {
  const [open, setOpen] = useState(false);

  function handleClick({ currentTarget, target }: MouseEvent<HTMLElement>) {
    // React also hands on the taps on a sheet opened from here. The one that closes it would open
    // the section again.
    const isOwn = target instanceof Node && currentTarget.contains(target);
    if (isOwn && !disabled) setOpen(true);
  }

  return (
    <div role="presentation" className={className} onClick={handleClick}>
      {children({ open, onOpenChange: setOpen })}
    </div>
  );
}
