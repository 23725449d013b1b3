import { type ReactNode, useId } from 'react';
import { Link } from 'react-router';
import { LanguageFlag } from '../language/LanguageFlag';
import { useLanguage } from '../language/LanguageProvider';
import { profileHref } from '../navigation/routes';
import { useQrScanner } from '../navigation/useQrScanner';
import type { UserAccount } from '../records/account';
import { useAuth } from '../session/useAuth';
import { IconButton } from '../widgets/IconButton';
import { type Icon, LogOut, QrCode, ScanQrCode, Shield, X } from '../widgets/icons';
import { Overlay } from '../widgets/Overlay';
import { UserAvatar } from '../widgets/UserAvatar';
import { shellCopy } from './AppShell.texts';
import { secondaryNavItems } from './navItems';

type AccountDrawerProps = {
  open: boolean;
  user: UserAccount | null;
  /** The address on screen, where the profile leads back to. */
  from: string;
  onClose: () => void;
};

/** The user's own links, the language and sign-out, in a panel from the right edge. */
export function AccountDrawer({ open, user, from, onClose }: AccountDrawerProps) {
  const { language, messages } = useLanguage();
  const { logout } = useAuth();
  const scanQr = useQrScanner();
  const titleId = useId();

  const texts = shellCopy[language];
  const userName = user?.name || 'User';
  const items = secondaryNavItems(language);
  const help = items.filter(({ href }) => href === '/faq');
  const own = items.filter(({ href }) => href !== '/faq');
  const closeAnd = (action: () => Promise<void>) => () => {
    onClose();
    void action();
  };

  return (
    <Overlay
      shape="drawer"
      className="AccountDrawer"
      open={open}
      onClose={onClose}
      closeOn={{ backdrop: true }}
      backdropLabel={texts.close}
      aria-labelledby={titleId}
    >
      <div className="AccountDrawer-header">
        <IconButton icon={X} label={texts.close} onClick={onClose} />
        <h2 className="AccountDrawer-title" id={titleId}>
          {texts.account}
        </h2>
      </div>
      <div className="AccountDrawer-user">
        <UserAvatar
          className="AccountDrawer-picture"
          name={userName}
          avatarUrl={user?.avatar_url}
        />
        <div className="AccountDrawer-person">
          <p className="AccountDrawer-name">{userName}</p>
          <p className="AccountDrawer-email">{user?.email}</p>
        </div>
      </div>

      <Section title={texts.account}>
        {user?.is_admin && (
          <LinkEntry icon={Shield} label={texts.master} to="/master" onClick={onClose} />
        )}
        {own.map(({ href, icon, label }) => (
          <LinkEntry
            key={href}
            icon={icon}
            label={label}
            to={href === '/profile' ? profileHref({ from }) : href}
            onClick={onClose}
          />
        ))}
        <LinkEntry
          icon={QrCode}
          label={texts.myQr}
          to={profileHref({ tab: 'my-qr', from })}
          onClick={onClose}
        />
      </Section>
      <Section title={texts.more}>
        {help.map(({ href, icon, label }) => (
          <LinkEntry key={href} icon={icon} label={label} to={href} onClick={onClose} />
        ))}
        <ButtonEntry icon={ScanQrCode} label={texts.scanQr} onClick={closeAnd(scanQr)} />
      </Section>
      <Section title={messages.common.languageLabel}>
        <LanguageButtons />
      </Section>
      <ButtonEntry danger icon={LogOut} label={texts.signOut} onClick={closeAnd(logout)} />
    </Overlay>
  );
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className="AccountDrawer-section">
      <h3 className="AccountDrawer-sectionTitle">{title}</h3>
      {children}
    </section>
  );
}

type EntryProps = { icon: Icon; label: string; onClick: () => void };

function LinkEntry({ icon: IconShape, label, onClick, to }: EntryProps & { to: string }) {
  return (
    <Link className="AccountDrawer-entry" to={to} onClick={onClick}>
      <IconShape size={20} aria-hidden />
      {label}
    </Link>
  );
}

function ButtonEntry({ icon: IconShape, label, onClick, danger }: EntryProps & { danger?: true }) {
  return (
    <button type="button" className="AccountDrawer-entry" data-danger={danger} onClick={onClick}>
      <IconShape size={20} aria-hidden />
      {label}
    </button>
  );
}

function LanguageButtons() {
  const { language, setLanguage, supportedLanguages } = useLanguage();
  return (
    <div className="AccountDrawer-languages">
      {supportedLanguages.map((option) => (
        <button
          key={option}
          type="button"
          className="AccountDrawer-language"
          aria-pressed={option === language}
          onClick={() => setLanguage(option)}
        >
          <LanguageFlag language={option} />
          {option.toUpperCase()}
        </button>
      ))}
    </div>
  );
}
