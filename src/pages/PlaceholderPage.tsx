import { useEffect } from 'react';
import { useLocation } from 'react-router';
import { useLanguage } from '../foundation/language/LanguageProvider';
import { useAuth } from '../foundation/session/useAuth';
import { mobileTabItems } from '../foundation/shell/navItems';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { pageTexts } from './pageTexts';

const tabPages = ['/profile', '/history', '/faq'];
const guestPages = ['/privacy', '/presentations/share/'];

/** Stands for a screen that is still to come. */
export default function PlaceholderPage() {
  const { language } = useLanguage();
  const { pathname } = useLocation();
  const { requireAuth } = useAuth();
  const isGuestPage = guestPages.some((path) => pathname.startsWith(path));
  const hasTabs = tabPages.includes(pathname);
  useAppShellConfig(
    hasTabs
      ? { title: 'Velmio', navItems: mobileTabItems(language), showBottomItems: false }
      : { title: 'Velmio', backHref: '/dashboard' },
  );
  useEffect(() => {
    if (!isGuestPage) requireAuth();
  }, [isGuestPage, requireAuth]);
  return <p className="PageMessage">{pageTexts[language].notReady}</p>;
}
