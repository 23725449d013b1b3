/*
 * Finds an icon key for a planned item by trying the names in its data before guessing from its
 * words.
 */
import type { Slide } from '../../foundation/records/presentation';
import { iconKeywordRules } from './iconKeywordRules';
import { normalizeVariantName } from './layouts';
import { slideIconTable, type SlideIconKey } from './slideIcons';
import { normalizeCompareText } from './slideItemText';
import type { PlannedItem } from './slidePlan';

/**
 * Looks at own keys only, so a name that every object inherits is no icon.
 */
function knownKey(name: string | null | undefined): SlideIconKey | undefined {
  const key = normalizeVariantName(name);
  return Object.hasOwn(slideIconTable, key) ? (key as SlideIconKey) : undefined;
}

/** The icon that item or slide name, else one that fits their words, else the caller's. */
export function resolveIconKey(
  slide: Slide,
  item: PlannedItem,
  fallbackKey: SlideIconKey = 'workflow',
): SlideIconKey {
  const named = knownKey(item.record.icon_key) ?? knownKey(slide.icon_key);
  if (named) return named;
  // `join` turns missing fields into empty text, so no word "undefined" reaches the rules.
  const words = normalizeCompareText([item.label, slide.type, slide.visual_title].join(' '));
  // The first matching rule wins, so their order matters.
  return iconKeywordRules.find(([, rule]) => rule.test(words))?.[0] ?? fallbackKey;
}
