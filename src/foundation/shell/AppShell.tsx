import { type MouseEvent, type ReactNode, useRef, useState } from 'react';
import { useLocation } from 'react-router';
import { useLanguage } from '../ui_language/LanguageProvider';
import { isRecordingPath } from '../navigation/routes';
import { OfflineBanner } from '../network/OfflineBanner';
import { useAuth } from '../session/useAuth';
import { ErrorBoundary } from '../widgets/ErrorBoundary';
import { markAround } from '../widgets/markAround';
import { AccountDrawer } from './AccountDrawer';
import { AppHeader } from './AppHeader';
import { shellCopy } from './AppShell.texts';
import { type FrameConfig, useAppShellContext } from './appShellContext';
import { NavList } from './NavList';
import { NavRail } from './NavRail';
import { NotificationCentre } from './notifications/NotificationCentre';
import { hasNavigation, phoneStyle } from './pagePaths';

const markNav = markAround(':root', 'data-nav');

const framelessPaths = ['/privacy', '/extension/authorize'];

const hasFrame = (path: string): boolean =>
  !path.startsWith('/auth') &&
  !path.startsWith('/presentations/share/') &&
  !framelessPaths.includes(path) &&
  !isRecordingPath(path);

/** Whether there is a rail, or there will be one as soon as the page has said what is in it. */
const hasRail = (path: string, { navItems, showBottomItems }: FrameConfig): boolean =>
  navItems.length > 0 || (showBottomItems && hasNavigation(path));

type Panel = 'account' | 'notifications' | null;

/** Header, navigation and account drawer around the page. */
function Frame() {
  const { config } = useAppShellContext();
  const { title, backHref, navItems, showBottomItems } = config;
  const { language } = useLanguage();
  const { user } = useAuth();
  const { pathname, search } = useLocation();
  const address = pathname + search;
  const hasNav = hasRail(pathname, config);

  const [openPanel, setOpenPanel] = useState<Panel>(null);
  const close = () => setOpenPanel(null);
  const toggle = (panel: Panel) => setOpenPanel(panel === openPanel ? null : panel);

  // What is open closes with the page that it was opened on.
  const [openedAt, setOpenedAt] = useState(address);
  if (openedAt !== address) {
    setOpenedAt(address);
    close();
  }

  return (
    <>
      {hasNav && (
        <NavRail items={navItems} showBottomItems={showBottomItems && navItems.length > 0} />
      )}
      <AppHeader
        title={title}
        backHref={backHref}
        user={user}
        accountOpen={openPanel === 'account'}
        isWaiting={hasNav && !title && navItems.length === 0}
        onToggleAccount={() => toggle('account')}
      >
        <ErrorBoundary address={address}>
          <NotificationCentre
            userId={user?.id ?? ''}
            open={openPanel === 'notifications'}
            onToggle={() => toggle('notifications')}
            onClose={close}
          />
        </ErrorBoundary>
      </AppHeader>
      <OfflineBanner />
      <AccountDrawer open={openPanel === 'account'} user={user} from={address} onClose={close} />
      {hasNav && (
        <nav className="NavTabs mobile-shell-tabs" aria-label={shellCopy[language].appName}>
          <NavList className="NavTabs-items" items={navItems} />
        </nav>
      )}
    </>
  );
}

/** The signed-in frame around the page; other visitors and some routes get the page alone. */
export function AppShell({ children }: { children: ReactNode }) {
  const { isAuthenticated } = useAuth();
  const { pathname, search } = useLocation();
  const { config } = useAppShellContext();
  const { language } = useLanguage();
  const page = useRef<HTMLDivElement>(null);
  const isFramed = isAuthenticated && hasFrame(pathname);
  const hasNav = isFramed && hasRail(pathname, config);
  function skip(event: MouseEvent) {
    event.preventDefault();
    page.current?.focus();
  }

  return (
    <div
      ref={hasNav ? markNav : undefined}
      className="AppShell"
      data-framed={isFramed || undefined}
      data-nav={hasNav || undefined}
      data-phone={phoneStyle(pathname)}
    >
      {isFramed && (
        <a className="SkipLink" href="#page" onClick={skip}>
          {shellCopy[language].skip}
        </a>
      )}
      {isFramed && (
        <ErrorBoundary address={pathname + search}>
          <Frame />
        </ErrorBoundary>
      )}
      {/* Always the same element: the page must not start anew when the frame appears. */}
      <div
        ref={page}
        className="AppShell-page"
        id="page"
        role={isFramed ? 'main' : undefined}
        tabIndex={isFramed ? -1 : undefined}
      >
        {children}
      </div>
    </div>
  );
}
