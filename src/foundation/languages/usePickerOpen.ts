import { useState } from 'react';

export type PickerOpenProps = {
  /** Given, the caller decides whether the picker shows. */
  open?: boolean;
  onOpenChange?: (open: boolean) => void;
};

/** Whether a field's picker shows: the caller's choice where it makes one, else the field's own. */
export function usePickerOpen({ open, onOpenChange }: PickerOpenProps) {
  const [isOpen, setOpen] = useState(false);
  return [open ?? isOpen, onOpenChange ?? setOpen] as const;
}
