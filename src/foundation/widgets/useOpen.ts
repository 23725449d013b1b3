import { useState } from 'react';

export type OpenProps = {
  /** Where this is given, the caller alone decides. */
  open?: boolean;
  onOpenChange?: (open: boolean) => void;
};

/** Whether a component is open, and what changes that: the caller's own state where it gives one. */
export function useOpen({ open, onOpenChange }: OpenProps, isOpenAtFirst = false) {
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  return [open ?? isOpen, onOpenChange ?? setOpen] as const;
}
