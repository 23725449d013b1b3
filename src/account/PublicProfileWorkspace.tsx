/*
 * Shows the profile of another member, an empty state if there is none, or a spinner until that is
 * known. If the id is the signed-in user's own, no profile is requested and the address is
 * replaced by that of the user's own profile, with the way back passed along.
 */
import './frame/accountPage.css';
import './profile/profile.css';
import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { profileDetailHref, profileHref, safeReturnPath } from '../foundation/navigation/routes';
import { useRouter } from '../foundation/navigation/useRouter';
import { useAuth } from '../foundation/session/useAuth';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { EmptyState } from '../foundation/widgets/EmptyState';
import { CircleUserRound, User } from '../foundation/widgets/icons';
import { PageSpinner } from '../foundation/widgets/PageSpinner';
import { MemberProfileView } from './profile/MemberProfileView';
import { memberProfileTexts } from './profile/memberProfile.texts';
import { useMemberProfile } from './profile/useMemberProfile';

/** What another member's profile tells. The user's own id leads to the profile that can be edited. */
export function PublicProfileWorkspace({ userId }: { userId: string }) {
  const [query] = useSearchParams();
  const { language } = useLanguage();
  const { user, isLoading, requireAuth } = useAuth();
  const router = useRouter();
  const from = query.get('from');
  const backHref = safeReturnPath(from);
  // Without a user the left side is undefined, which equals no id, so nobody is redirected before
  // the session is known.
  const isOwn = user?.id === userId;
  // A key for the load: null without a user or for the user's own id, else a text that changes
  // with the viewer, the member, the way back or the language. The line breaks keep the parts
  // apart, so that "ab" and "c" don't give the same key as "a" and "bc".
  const request = user && !isOwn ? [user.id, userId, backHref, language].join('\n') : null;
  const profile = useMemberProfile(userId, request);

  const texts = memberProfileTexts[language];
  useAppShellConfig({
    title: profile?.name || texts.title,
    subtitle: texts.subtitle,
    backHref,
    navItems: [
      {
        href: profileDetailHref(userId, { from }),
        label: texts.information,
        icon: CircleUserRound,
        exact: true,
      },
    ],
  });
  useEffect(requireAuth, [requireAuth]);
  useEffect(() => {
    if (isOwn) router.replace(profileHref({ from: backHref }));
  }, [isOwn, backHref, router]);

  // Effects run after the render, so `isOwn` keeps the spinner up until the redirect takes hold.
  // For the profile, only undefined means that it is still awaited; another empty value ends in
  // the "not found" state below.
  if (isLoading || isOwn || profile === undefined) {
    return <PageSpinner label={texts.loading} />;
  }
  if (!user) return null;
  return (
    <div className="AccountPage">
      {profile ? (
        <MemberProfileView profile={profile} />
      ) : (
        <EmptyState className="Panel" icon={User} title={texts.notFound} />
      )}
    </div>
  );
}
