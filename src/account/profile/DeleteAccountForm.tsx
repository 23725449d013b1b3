import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { AccountName } from './AccountName';
import { PageHeading } from '../frame/PageHeading';
import { BackLink } from './BackLink';
import { profileTexts } from './profile.texts';
import { ProfileForm } from './ProfileForm';
import type { AccountDeletion } from './useAccountDeletion';

const takeFocus = (field: HTMLInputElement | null) => field?.focus();

export function DeleteAccountForm({
  backHref,
  email,
  ...form
}: AccountDeletion & { backHref: string; email: string }) {
  const copy = profileTexts[useLanguage().language];
  return (
    <>
      <PageHeading
        title={copy.deleteAccountTitle}
        back={<BackLink to={backHref} label={copy.mobileBack} />}
      />
      <ProfileForm
        submitLabel={copy.deleteAccountConfirm}
        submitVariant="stop"
        busy={form.deleteAccountSaving}
        feedback={form.deleteAccountFeedback}
        onSubmit={form.onDeleteAccountSubmit}
      >
        <AccountName email={email} />
        <TextField
          label={copy.deleteAccountPasswordLabel}
          type="password"
          autoComplete="current-password"
          ref={takeFocus}
          value={form.deleteAccountPassword}
          onChange={(event) => form.onDeleteAccountPasswordChange(event.target.value)}
        />
      </ProfileForm>
    </>
  );
}
