/*
 * Checks which items count as current at an address, for the rail, its lower block, the tabs and
 * two links that differ only in their query. Each row names an address, a set and the labels
 * expected from it, in the order of the set.
 */
import { expect, it } from 'vitest';
import { isNavItemActive, mobileTabItems, primaryNavItems, secondaryNavItems } from './navItems';

const items = {
  rail: primaryNavItems('en'),
  lower: secondaryNavItems('en'),
  tabs: mobileTabItems('en'),
  project: ['?id=7&tab=members', '?id=7&tab=plan'].map((query) => ({
    label: query,
    href: `/projects/detail${query}`,
    icon: primaryNavItems('en')[0]!.icon,
  })),
};

// An item with a query must match the whole address as text, so the same parameters in another
// order make nothing current.
it.each<[string, keyof typeof items, string[]]>([
  ['/', 'rail', ['Dashboard']],
  ['/', 'tabs', ['Projects']],
  ['/dashboard?x=1', 'rail', ['Dashboard']],
  ['/dashboard?x=1', 'tabs', []],
  ['/projects/detail?id=7', 'rail', ['All Projects']],
  ['/projects-archive', 'rail', []],
  ['/history', 'tabs', ['Profile']],
  ['/history?page=2', 'tabs', ['Profile']],
  ['/profile/detail?id=3', 'tabs', []],
  ['/profile/detail?id=3', 'lower', ['Profile']],
  ['/projects/detail?id=7&tab=plan', 'project', ['?id=7&tab=plan']],
  ['/projects/detail?tab=plan&id=7', 'project', []],
])('at %s the current items of the %s are %j', (address, set, labels) => {
  // The base only lets `URL` parse a relative address; it does not reach the check.
  const { pathname, search } = new URL(address, 'https://app.invalid');
  const current = items[set].filter((item) => isNavItemActive(pathname, search, item));
  expect(current.map((item) => item.label)).toEqual(labels);
});
