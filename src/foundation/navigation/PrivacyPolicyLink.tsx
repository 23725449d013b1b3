import type { ReactNode } from 'react';
import { Link, useLocation } from 'react-router';
import { resolveLanguage, supportedLanguages } from '../ui_language/uiLanguage';
import type { UiLanguage } from '../ui_language/uiLanguage';
import { safeReturnPath } from './routes';

/** The language of the privacy page: exactly as asked for, else the device's, else English. */
export function resolvePrivacyLanguage(
  requested: unknown,
  deviceLanguages: readonly string[] = [],
): UiLanguage {
  const exact = supportedLanguages.find((language) => language === requested);
  return exact ?? resolveLanguage(null, deviceLanguages);
}

/** Where the privacy page's back link leads: into the app, and never to the privacy page itself. */
export function resolvePrivacyReturnTo(candidate: unknown, isSignedIn: boolean): string {
  const fallback = isSignedIn ? '/dashboard' : '/auth/login';
  // Blanks and control characters are refused here, though a return path elsewhere may hold them.
  if (typeof candidate !== 'string' || !/^\/[^\0- ]*$/.test(candidate)) return fallback;
  const path = safeReturnPath(candidate, fallback);
  return /^\/privacy\/?(?:[?#]|$)/.test(path) ? fallback : path;
}

export function privacyPageHref(language: unknown, returnTo?: string): string {
  const query = new URLSearchParams({ l: resolvePrivacyLanguage(language) });
  if (returnTo) query.set('returnTo', resolvePrivacyReturnTo(returnTo, false));
  return `/privacy?${query}`;
}

type PrivacyPolicyLinkProps = { language: UiLanguage; className?: string; children: ReactNode };

/** Leads to the privacy policy, and from there back to the place that shows this link. */
export function PrivacyPolicyLink({ language, className, children }: PrivacyPolicyLinkProps) {
  const { pathname, search, hash } = useLocation();
  return (
    <Link className={className} to={privacyPageHref(language, pathname + search + hash)}>
      {children}
    </Link>
  );
}
