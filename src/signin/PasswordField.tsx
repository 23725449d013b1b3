import { useState } from 'react';
import { Eye, EyeOff, LockKeyhole } from '../foundation/widgets/icons';
import { IconButton } from '../foundation/widgets/IconButton';
import { AuthField } from '../foundation/widgets/fields/AuthField';
import type { AuthFieldProps } from '../foundation/widgets/fields/AuthField';

type PasswordFieldProps = Omit<AuthFieldProps, 'type' | 'icon' | 'action'> & {
  autoComplete: 'current-password' | 'new-password';
  texts: { showPasswordAria: string; hidePasswordAria: string };
};

/** A password that its owner can look at while typing. */
export function PasswordField({ texts, ...field }: PasswordFieldProps) {
  const [isShown, setIsShown] = useState(false);
  const toggle = (
    <IconButton
      className="PasswordField-toggle"
      icon={isShown ? EyeOff : Eye}
      label={isShown ? texts.hidePasswordAria : texts.showPasswordAria}
      aria-pressed={isShown}
      // A press would take the focus from the input, and the phone's keyboard away with it.
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => setIsShown(!isShown)}
    />
  );
  return (
    <AuthField {...field} type={isShown ? 'text' : 'password'} icon={LockKeyhole} action={toggle} />
  );
}
