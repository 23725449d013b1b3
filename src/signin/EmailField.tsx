import { Mail } from '../foundation/widgets/icons';
import { AuthField } from '../foundation/widgets/fields/AuthField';

type EmailFieldProps = {
  texts: { emailLabel: string; emailPlaceholder: string };
  value: string;
  onChange: (email: string) => void;
};

/** The address by which an account is known. */
export function EmailField({ texts, value, onChange }: EmailFieldProps) {
  return (
    <AuthField
      id="email"
      label={texts.emailLabel}
      type="email"
      placeholder={texts.emailPlaceholder}
      value={value}
      autoComplete="email"
      icon={Mail}
      onChange={onChange}
    />
  );
}
