import { type ComponentProps, type MouseEvent, useState } from 'react';

type ButtonProps = Pick<ComponentProps<'button'>, 'disabled' | 'onClick' | 'onFocus' | 'onBlur'>;

/**
 * Props for a button that keeps the focus while it is off. A disabled button loses the focus, and the next
 * Tab would begin at the top of the page. So a focused button only says that it is disabled and ignores
 * presses; it becomes truly disabled when the focus leaves it.
 */
export function useHeldFocus({ disabled = false, onClick, onFocus, onBlur }: ButtonProps) {
  const [isFocused, setFocused] = useState(false);
  const isHeld = disabled && isFocused;
  return {
    disabled: disabled && !isFocused,
    'aria-disabled': isHeld || undefined,
    // Without this, a submit button that is off would still send its form.
    onClick: isHeld ? (event: MouseEvent) => event.preventDefault() : onClick,
    onFocus: ((event) => {
      setFocused(true);
      onFocus?.(event);
    }) satisfies ButtonProps['onFocus'],
    onBlur: ((event) => {
      setFocused(false);
      onBlur?.(event);
    }) satisfies ButtonProps['onBlur'],
  };
}
