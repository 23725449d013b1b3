/*
 * Checks search, grouping, sorting and labels in one go, by writing each group as "label: names"
 * and comparing the complete list in order.
 */
import { expect, it } from 'vitest';
import { designThemeCategoryLabel, designThemeGroups } from './designThemes';

/**
 * Tide stands before Ledger so that sorting shows. The others lack a category, or mode and tags.
 */
const themes = [
  { id: '1', name: 'Tide', category: 'fintech_ai', mode: 'light', tags: ['maps'] },
  { id: '2', name: 'Plain', category: '', mode: 'dark' },
  { id: '3', name: 'Ledger', category: 'fintech_ai' },
];

// 'general' finds nothing, because the search reads the theme's own empty category and not the
// fallback it is grouped under.
it.each([
  ['', ['fintech ai: Ledger, Tide', 'General: Plain']],
  [' MAPS ', ['fintech ai: Tide']],
  ['dark', ['General: Plain']],
  ['general', []],
])('finds themes by "%s"', (search, expected) => {
  const found = designThemeGroups(themes, search).map(
    (group) =>
      `${designThemeCategoryLabel(group.category, 'en')}: ${group.themes.map(({ name }) => name).join(', ')}`,
  );
  expect(found).toEqual(expected);
});
