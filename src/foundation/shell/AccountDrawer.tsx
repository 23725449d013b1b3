import { Link } from 'react-router';
import { LanguageFlag } from '../ui_language/LanguageFlag';
import { useLanguage } from '../ui_language/LanguageProvider';
import { profileHref } from '../navigation/routes';
import { useQrScanner } from '../navigation/useQrScanner';
import type { UserAccount } from '../records/account';
import { useAuth } from '../session/useAuth';
import { Drawer, DrawerButton, DrawerSection } from '../widgets/dialogs/Drawer';
import { type Icon, LogOut, QrCode, ScanQrCode, Shield } from '../widgets/icons';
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
    <Drawer title={texts.account} closeLabel={texts.close} open={open} onClose={onClose}>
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

      <DrawerSection title={texts.account}>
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
      </DrawerSection>
      <DrawerSection title={texts.more}>
        {help.map(({ href, icon, label }) => (
          <LinkEntry key={href} icon={icon} label={label} to={href} onClick={onClose} />
        ))}
        <DrawerButton icon={ScanQrCode} label={texts.scanQr} onClick={closeAnd(scanQr)} />
      </DrawerSection>
      <DrawerSection title={messages.common.languageLabel}>
        <LanguageButtons />
      </DrawerSection>
      <DrawerButton danger icon={LogOut} label={texts.signOut} onClick={closeAnd(logout)} />
    </Drawer>
  );
}

type LinkEntryProps = { icon: Icon; label: string; to: string; onClick: () => void };

function LinkEntry({ icon: IconShape, label, onClick, to }: LinkEntryProps) {
  return (
    <Link className="Drawer-entry" to={to} onClick={onClick}>
      <IconShape size={20} aria-hidden />
      {label}
    </Link>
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
