/*
 * Draws a brand block, the caller's items and, on request, a lower block with the secondary items
 * and a sign-out button. Both sets of links go through NavList, which marks the current one and
 * keeps it in view. The rail itself only picks the texts for the language and places the parts.
 */
import { useLanguage } from '../ui_language/LanguageProvider';
import { useAuth } from '../session/useAuth';
import { LogOut, Sparkles } from '../widgets/icons';
import { shellCopy } from './AppShell.texts';
import { NavList } from './NavList';
import { type NavItem, secondaryNavItems } from './navItems';

type NavRailProps = {
  items: readonly NavItem[];
  /** Whether the rail ends with profile, help and sign-out. */
  showBottomItems: boolean;
};

/** The page's navigation on wide windows. */
export function NavRail({ items, showBottomItems }: NavRailProps) {
  const { language } = useLanguage();
  // The button discards what `logout` returns, so the rail neither waits for it nor shows how it
  // went.
  const { logout } = useAuth();
  const texts = shellCopy[language];
  return (
    <nav className="NavRail" aria-label={texts.appName}>
      <div className="NavRail-brand">
        <span className="NavRail-mark">
          <Sparkles size={20} aria-hidden />
        </span>
        {texts.appName}
      </div>
      <NavList className="NavRail-items" items={items} />
      {showBottomItems && (
        <div className="NavRail-lower">
          <NavList className="NavRail-lowerItems" items={secondaryNavItems(language)} />
          <button type="button" className="NavItem" onClick={() => void logout()}>
            <LogOut size={20} aria-hidden />
            <span className="NavItem-label">{texts.signOut}</span>
          </button>
        </div>
      )}
    </nav>
  );
}
