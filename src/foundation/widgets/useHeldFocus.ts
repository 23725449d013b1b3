import { type ComponentProps, type MouseEvent, useState } from 'react';

type ButtonProps = Pick<ComponentProps<'button'>, 'disabled' | 'onClick' | 'onFocus' | 'onBlur'>;

/**
 * The browser takes the focus from a button that is disabled, and the keyboard would begin anew at the
 * top of the page. Whoever has just pressed it stays there: it is off, but only truly disabled once
 * they have gone on.
 */
export function useHeldFocus({ disabled = false, onClick, onFocus, onBlur }: ButtonProps) {
  const [isFocused, setFocused] = useState(false);
  const isHeld = disabled && isFocused;
  return {
    disabled: disabled && !isFocused,
    'aria-disabled': isHeld || undefined,
    // Also keeps a form from being sent.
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
