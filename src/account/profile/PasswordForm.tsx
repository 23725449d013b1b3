import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { Circle, CircleCheck } from '../../foundation/widgets/icons';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { AccountName } from './AccountName';
import { PageHeading } from '../frame/PageHeading';
import { BackLink } from './BackLink';
import type { Passwords } from './passwordChecks';
import { profileTexts } from './profile.texts';
import { ProfileForm } from './ProfileForm';
import type { PasswordFormState } from './usePasswordForm';

const fields = {
  currentPassword: 'current-password',
  newPassword: 'new-password',
  confirmPassword: 'new-password',
} satisfies Record<keyof Passwords, string>;

const fieldNames = ['currentPassword', 'newPassword', 'confirmPassword'] as const;

export function PasswordForm({
  backHref,
  email,
  ...form
}: PasswordFormState & { backHref: string; email: string }) {
  const copy = profileTexts[useLanguage().language];
  return (
    <>
      <PageHeading
        title={copy.passwordTitle}
        text={copy.passwordSubtitle}
        back={<BackLink to={backHref} label={copy.mobileBack} />}
      />
      <ProfileForm
        submitLabel={copy.updatePassword}
        busy={form.passwordSaving}
        feedback={form.passwordFeedback}
        onSubmit={form.onPasswordSubmit}
      >
        <AccountName email={email} />
        {fieldNames.map((name) => (
          <TextField
            key={name}
            label={copy[name]}
            type="password"
            autoComplete={fields[name]}
            value={form.passwords[name]}
            readOnly={form.passwordSaving}
            onChange={(event) => form.onPasswordChange({ [name]: event.target.value })}
          />
        ))}
        <ul className="PasswordRules">
          {form.passwordChecks.map(({ label, passed }) => (
            <li key={label} data-passed={passed || undefined}>
              {passed ? <CircleCheck size={16} aria-hidden /> : <Circle size={16} aria-hidden />}
              {passed && <span className="VisuallyHidden">✓</span>}
              <span>{copy[label]}</span>
            </li>
          ))}
        </ul>
      </ProfileForm>
    </>
  );
}
