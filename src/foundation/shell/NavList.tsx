import { useEffect, useRef } from 'react';
import { Link, useLocation } from 'react-router';
import { isNavItemActive, type NavItem } from './navItems';

type NavListProps = { className: string; items: readonly NavItem[] };

/** Navigation items, each an icon above its label. The current one stays in view. */
export function NavList({ className, items }: NavListProps) {
  const { pathname, search } = useLocation();
  const list = useRef<HTMLUListElement>(null);

  useEffect(() => {
    const current = list.current?.querySelector('[aria-current]');
    if (!current) return;
    // Sizes change later too: fonts arrive, and a wider window shows the rail in place of the tabs.
    const observer = new ResizeObserver(() => {
      const { scrollY } = window;
      current.scrollIntoView({ block: 'nearest', inline: 'nearest' });
      // In low windows the bar lies in the page itself, which must stay where it is.
      if (window.scrollY !== scrollY) window.scrollTo(0, scrollY);
    });
    for (const item of list.current?.children ?? []) observer.observe(item);
    return () => observer.disconnect();
  }, [items, pathname, search]);

  return (
    <ul className={className} ref={list}>
      {items.map((item) => (
        <li key={item.href}>
          <Link
            className="NavItem"
            to={item.href}
            aria-current={isNavItemActive(pathname, search, item) ? 'page' : undefined}
          >
            <item.icon size={20} aria-hidden />
            <span className="NavItem-label">{item.label}</span>
          </Link>
        </li>
      ))}
    </ul>
  );
}
