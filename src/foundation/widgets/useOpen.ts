import { useState } from 'react';

export type OpenProps = {
  /** Given, the caller decides whether it is open. */
  open?: boolean;
  onOpenChange?: (open: boolean) => void;
};

/** Whether something is open: the caller's choice where it makes one, else its own. */
export function useOpen({ open, onOpenChange }: OpenProps, isOpenAtFirst = false) {
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  return [open ?? isOpen, onOpenChange ?? setOpen] as const;
}
