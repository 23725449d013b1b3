/*
 * Brings together the user of the session, the info and password forms and the account deletion,
 * and hands them to ProfileSections with the section that the `tab` parameter names. The three
 * hooks run here, above the sections, so their state lasts while the query changes. A skeleton
 * stands in while the session loads, and without a user nothing is shown.
 */
import './frame/accountPage.css';
import './profile/profile.css';
import { useSearchParams } from 'react-router';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { safeReturnPath } from '../foundation/navigation/routes';
import { useAuth } from '../foundation/session/useAuth';
import { mobileShell } from '../foundation/shell/navItems';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { ProfileSections } from './profile/ProfileSections';
import { ProfileSkeleton } from './profile/ProfileSkeleton';
import { profileSection } from './profile/profileSection';
import { useAccountDeletion } from './profile/useAccountDeletion';
import { useInfoForm } from './profile/useInfoForm';
import { usePasswordForm } from './profile/usePasswordForm';

/** The user's own account. It keeps what was typed while the user moves between its views. */
export function ProfilePage() {
  const [query] = useSearchParams();
  const { language } = useLanguage();
  const { user, isLoading, logout } = useAuth();
  const info = useInfoForm();
  const password = usePasswordForm();
  const deletion = useAccountDeletion();

  // Anybody can write this parameter into an address, so it goes through safeReturnPath before it
  // becomes a link. When it is absent or empty, no way back is set.
  const from = query.get('from');
  useAppShellConfig({
    ...mobileShell(language),
    backHref: from ? safeReturnPath(from) : undefined,
  });

  // The early returns come after all hooks, since React needs the same hooks in the same order on
  // every render.
  if (isLoading) return <ProfileSkeleton />;
  if (!user) return null;
  return (
    <div className="AccountPage ProfilePage velmio-mobile-projects">
      <ProfileSections
        mobileSection={profileSection(query.get('tab'))}
        user={user}
        info={info}
        password={password}
        deletion={deletion}
        onLogout={() => void logout()}
      />
    </div>
  );
}
