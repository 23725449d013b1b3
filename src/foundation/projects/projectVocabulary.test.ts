/*
 * Pins down how loosely written words from outside are read: categories, statuses and search text.
 * Each table row follows one word through several functions at once, to show where they differ on
 * purpose.
 */
import { describe, expect, it } from 'vitest';
import { foldSearchText } from '../text/foldSearchText';
import { categoryGroup, normalizeProjectCategory } from './projectCategories';
import { matchesStatusTab, normalizeProjectStatus, projectStatusDotHue } from './projectStatuses';

describe('project categories', () => {
  // "commerce" and "e-commerce" share a category but not a picture, since the picture goes by the
  // word as sent.
  it.each([
    [' software ', 'software', 1],
    ['DEVELOPMENT', 'software', 1],
    ['commerce', 'ecommerce', 6],
    ['e-commerce', 'ecommerce', 3],
    ['Property', 'real_estate', 6],
    ['CRM_ERP', 'crm_erp', 5],
    ['healthcare', 'healthcare', 6],
    ['media', 'media_content', 2],
    ['constructor', 'other', 6],
    ['', 'other', 6],
    [null, 'other', 6],
  ])('reads %j as %s with picture %i', (sent, category, group) => {
    expect([normalizeProjectCategory(sent), categoryGroup(sent)]).toEqual([category, group]);
  });
});

describe('project statuses', () => {
  // Statuses are compared with their case: "Planning" is unknown, so it is shown as planning yet
  // listed under "all" only. An empty one does reach the planning tab, but its dot stays slate.
  it.each([
    ['paused', 'paused', ['all', 'paused'], 'amber'],
    ['Planning', 'planning', ['all'], 'slate'],
    ['', 'planning', ['all', 'planning'], 'slate'],
    [undefined, 'planning', ['all', 'planning'], 'slate'],
  ] as const)('lists %j as %s', (status, normalized, tabs, dotHue) => {
    expect(normalizeProjectStatus(status)).toBe(normalized);
    const matching = (['all', 'planning', 'paused'] as const).filter((tab) =>
      matchesStatusTab({ status }, tab),
    );
    expect(matching).toEqual(tabs);
    expect(projectStatusDotHue(status)).toBe(dotHue);
  });
});

it('finds Vietnamese words without their accents, and takes no Japanese word for another', () => {
  expect(foldSearchText('Đào tạo · Thiết kế')).toBe('dao tao · thiet ke');
  // Dropping every combining mark would turn ド into ト and find the wrong word.
  expect(foldSearchText('コード規約')).not.toContain(foldSearchText('コート'));
});
