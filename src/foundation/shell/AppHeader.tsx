import { type ReactNode, useRef } from 'react';
import { Link, useLocation } from 'react-router';
import { useLanguage } from '../ui_language/LanguageProvider';
import type { UserAccount } from '../records/account';
import { ArrowLeft, ChevronDown } from '../widgets/icons';
import { UserAvatar } from '../widgets/UserAvatar';
import { shellCopy } from './AppShell.texts';
import { useScrolledMarker } from './useScrolledMarker';

type AppHeaderProps = {
  title: string;
  backHref?: string;
  user: UserAccount | null;
  accountOpen: boolean;
  /** The page has not said yet what stands here. */
  isWaiting: boolean;
  onToggleAccount: () => void;
  /** What stands before the account button. */
  children: ReactNode;
};

export function AppHeader({
  title,
  backHref,
  user,
  accountOpen,
  isWaiting,
  onToggleAccount,
  children,
}: AppHeaderProps) {
  const { pathname } = useLocation();
  const header = useRef<HTMLElement>(null);
  useScrolledMarker(header, pathname);

  const texts = shellCopy[useLanguage().language];
  const userName = user?.name || 'User';
  return (
    <header className="AppHeader" ref={header} data-waiting={isWaiting || undefined}>
      {backHref ? (
        <Link className="IconButton AppHeader-back" to={backHref} aria-label="Back" title="Back">
          <ArrowLeft size={20} aria-hidden />
        </Link>
      ) : (
        <img
          className="AppHeader-logo"
          src="/mobile/logo.png"
          alt=""
          width={128}
          height={85}
          loading="lazy"
        />
      )}
      <div className="AppHeader-titles">
        <p className="AppHeader-title">{title || texts.appName}</p>
        <p className="AppHeader-tagline">{texts.tagline}</p>
      </div>
      {children}
      <button
        type="button"
        className="AppHeader-account"
        aria-label={`${texts.account}: ${userName}`}
        aria-haspopup="menu"
        aria-expanded={accountOpen}
        onClick={onToggleAccount}
      >
        <UserAvatar name={userName} avatarUrl={user?.avatar_url} />
        <span className="AppHeader-person">
          <span className="AppHeader-name">{userName}</span>
          <span className="AppHeader-email">{user?.email}</span>
        </span>
        <ChevronDown className="AppHeader-chevron" size={16} aria-hidden />
      </button>
    </header>
  );
}
