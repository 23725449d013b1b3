import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { profileHref } from '../../foundation/navigation/routes';
import type { UserAccount } from '../../foundation/records/account';
import { Button } from '../../foundation/widgets/Button';
import { ButtonLink } from '../../foundation/widgets/ButtonLink';
import { FileDrop } from '../../foundation/widgets/fields/FileDrop';
import { Trash2, Upload } from '../../foundation/widgets/icons';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { PageHeading } from '../frame/PageHeading';
import { BackLink } from './BackLink';
import { profileTexts } from './profile.texts';
import { ProfileForm } from './ProfileForm';
import type { InfoFormState } from './useInfoForm';

/** Name and picture, as teammates see them. */
export function InfoForm({
  backHref,
  user,
  ...form
}: InfoFormState & { backHref: string; user: UserAccount }) {
  const copy = profileTexts[useLanguage().language];
  return (
    <>
      <PageHeading
        title={copy.infoTitle}
        text={copy.infoSubtitle}
        back={<BackLink to={backHref} label={copy.mobileBack} />}
      />
      <ProfileForm
        submitLabel={copy.save}
        busy={form.profileSaving}
        feedback={form.profileFeedback}
        onSubmit={form.onProfileSubmit}
      >
        <div className="AvatarEditor">
          <UserAvatar name={user.name || copy.title} avatarUrl={user.avatar_url} />
          <div className="AvatarEditor-lines">
            <h2 className="AvatarEditor-title">{copy.avatarLabel}</h2>
            <p className="Field-hint">{copy.avatarHelper}</p>
          </div>
          <FileDrop
            accept="image/jpeg,image/png,image/gif,image/webp"
            disabled={form.avatarUploading}
            onFiles={([file]) => file && form.onAvatarUpload(file)}
          >
            {(pick) => (
              <Button icon={Upload} busy={form.avatarUploading} onClick={pick}>
                {form.avatarUploading ? copy.avatarUploading : copy.avatarUpload}
              </Button>
            )}
          </FileDrop>
        </div>
        <TextField
          label={copy.nameLabel}
          hint={copy.nameHelper}
          placeholder={copy.namePlaceholder}
          autoComplete="name"
          value={form.name}
          onChange={(event) => form.onNameChange(event.target.value)}
        />
        <TextField
          label={copy.emailLabel}
          hint={copy.emailHelper}
          type="email"
          autoComplete="email"
          readOnly
          value={user.email}
        />
      </ProfileForm>
      <div className="ProfilePage-below">
        <ButtonLink variant="danger" icon={Trash2} to={profileHref({ tab: 'delete' })}>
          {copy.deleteAccountButton}
        </ButtonLink>
      </div>
    </>
  );
}
