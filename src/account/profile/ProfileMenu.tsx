import { useId } from 'react';
import { Link } from 'react-router';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { resolveLanguage } from '../../foundation/ui_language/uiLanguage';
import { PrivacyPolicyLink } from '../../foundation/navigation/PrivacyPolicyLink';
import { profileHref } from '../../foundation/navigation/routes';
import { useQrScanner } from '../../foundation/navigation/useQrScanner';
import type { UserAccount } from '../../foundation/records/account';
import {
  ChevronRight,
  CircleQuestionMark,
  History,
  Languages,
  LockKeyhole,
  LogOut,
  QrCode,
  ScanQrCode,
  ShieldCheck,
  UserRoundPen,
} from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { Select } from '../../foundation/widgets/fields/Select';
import { SettingsGroup } from '../../foundation/widgets/fields/SettingsGroup';
import { SettingValueRow } from '../../foundation/widgets/fields/SettingValueRow';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { profileLanguageNames, profileTexts } from './profile.texts';
import { MenuRowContent, ProfileMenuRow } from './ProfileMenuRow';

/** The profile's first view: who is signed in, and the way to all that belongs to the account. */
export function ProfileMenu({ user, onLogout }: { user: UserAccount; onLogout: () => void }) {
  const { language } = useLanguage();
  const scanQr = useQrScanner();
  const copy = profileTexts[language];
  return (
    <>
      <title>{copy.title}</title>
      <h1 className="VisuallyHidden">{copy.title}</h1>
      <IdentityCard user={user} />
      <SettingsGroup title={copy.mobileAccount}>
        <ProfileMenuRow
          href={profileHref({ tab: 'info' })}
          icon={UserRoundPen}
          label={copy.mobileEditProfile}
        />
        <ProfileMenuRow
          href={profileHref({ tab: 'password' })}
          icon={LockKeyhole}
          label={copy.mobileChangePassword}
        />
        <ProfileMenuRow href="/history" icon={History} label={copy.mobileHistory} />
        <ProfileMenuRow
          href={profileHref({ tab: 'my-qr' })}
          icon={QrCode}
          label={copy.mobileMyQr}
        />
      </SettingsGroup>
      <SettingsGroup title={copy.mobilePreferences}>
        <LanguageRow />
        <SettingValueRow
          icon={ScanQrCode}
          label={copy.mobileScanQr}
          onClick={() => void scanQr()}
        />
      </SettingsGroup>
      <SettingsGroup title={copy.mobileSupport}>
        <PrivacyPolicyLink language={language} className="SettingRow">
          <MenuRowContent icon={ShieldCheck} label={copy.mobilePrivacy} />
        </PrivacyPolicyLink>
        <ProfileMenuRow href="/faq" icon={CircleQuestionMark} label={copy.mobileHelp} />
      </SettingsGroup>
      <SettingsGroup>
        <button type="button" className="SettingRow" onClick={onLogout}>
          <LogOut size={20} aria-hidden />
          <span className="SettingRow-label">{copy.mobileLogout}</span>
        </button>
      </SettingsGroup>
    </>
  );
}

function IdentityCard({ user }: { user: UserAccount }) {
  const copy = profileTexts[useLanguage().language];
  const displayName = user.name || copy.title;
  return (
    <Link className="Panel IdentityCard" to={profileHref({ tab: 'info' })}>
      <UserAvatar name={displayName} avatarUrl={user.avatar_url} />
      <span className="IdentityCard-lines">
        <span className="IdentityCard-top">
          <span className="IdentityCard-name">{displayName}</span>
          <Pill hue={user.is_admin ? 'blue' : 'slate'}>
            {user.is_admin ? copy.adminRole : copy.memberRole}
          </Pill>
        </span>
        <span className="IdentityCard-email">{user.email}</span>
      </span>
      <ChevronRight size={18} aria-hidden />
    </Link>
  );
}

function LanguageRow() {
  const { language, setLanguage, supportedLanguages } = useLanguage();
  const id = useId();
  return (
    <div className="SettingRow LanguageRow">
      <Languages size={20} aria-hidden />
      <label className="SettingRow-label" htmlFor={id}>
        {profileTexts[language].mobileLanguage}
      </label>
      <Select
        id={id}
        value={language}
        onChange={(event) => setLanguage(resolveLanguage(event.target.value))}
      >
        {supportedLanguages.map((option) => (
          <option key={option} value={option} lang={option}>
            {profileLanguageNames[option]}
          </option>
        ))}
      </Select>
    </div>
  );
}
