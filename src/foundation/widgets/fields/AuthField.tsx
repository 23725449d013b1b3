import type { HTMLInputAutoCompleteAttribute, ReactNode } from 'react';
import type { Icon } from '../icons';
import { kitTexts } from '../kit.texts';

export type AuthFieldProps = {
  /** Also the input's name, by which password managers and the form know it. */
  id: string;
  label: string;
  type: 'text' | 'email' | 'password';
  placeholder: string;
  value: string;
  autoComplete: HTMLInputAutoCompleteAttribute;
  icon: Icon;
  onChange: (value: string) => void;
  /** A control inside the field at its end. */
  action?: ReactNode;
  /** A link beside the label; the keyboard reaches it after the input. */
  labelLink?: ReactNode;
  hint?: string;
};

export function AuthField({
  id,
  label,
  icon: IconShape,
  onChange,
  action,
  labelLink,
  hint,
  ...input
}: AuthFieldProps) {
  const hintId = `${id}-hint`;
  return (
    <div className="AuthField">
      <label className="AuthField-label" htmlFor={id}>
        {label}
      </label>
      <div className="AuthField-row">
        <IconShape className="AuthField-icon" size={18} aria-hidden />
        <input
          {...input}
          id={id}
          name={id}
          required
          className="TextInput AuthField-input"
          data-with-action={action ? true : undefined}
          aria-describedby={hint ? hintId : undefined}
          onChange={({ target }) => {
            target.setCustomValidity('');
            onChange(target.value);
          }}
          // The browser's own message would be in the browser's language, not in the app's.
          onInvalid={({ currentTarget: field }) => {
            const texts = kitTexts(document.documentElement.lang);
            const isEmpty = field.validity.valueMissing;
            field.setCustomValidity(isEmpty ? texts.fillIn : texts.enterEmail);
          }}
        />
        {action}
      </div>
      {labelLink && <div className="AuthField-labelLink">{labelLink}</div>}
      {hint && (
        <p className="AuthField-hint" id={hintId}>
          {hint}
        </p>
      )}
    </div>
  );
}
