/*
 * Renders a slide's items as cards, the first one set apart and the others grouped after it. A
 * card's title is matched against words in several languages to find its role, and the role picks
 * the style class and the fallback icon. The role rules and the icon table are exported, so a
 * change to them can reach beyond these cards.
 */
import type { Slide } from '../../foundation/records/presentation';
import { classNames } from '../../foundation/widgets/classNames';
import { CardLine, CardTitle } from './cardParts';
import { ItemElement } from './ItemElement';
import { ItemIcon } from './ItemIcon';
import type { SlideIconKey } from './slideIcons';
import { normalizeCompareText } from './slideItemText';
import type { PlannedItem } from './slidePlan';

type CardRole = 'problem' | 'staff' | 'customer' | 'goal';

/**
 * Order matters, as the first match wins: "customer problem" is a problem. The rules are lower
 * case and heed case, so they depend on what normalizeCompareText returns. They also match inside
 * longer words, such as "issues".
 */
const roleWords: [CardRole, RegExp][] = [
  ['problem', /van de|vấn đề|hien tai|hiện tại|problem|issue|current|課題|問題/],
  ['staff', /staff|nhan vien|nhân viên|employee|internal|スタッフ|職員/],
  ['customer', /khach|khách|customer|client|guest|顧客|お客様/],
  ['goal', /muc tieu|mục tiêu|goal|target|objective|目的|目標/],
];

/** What a card is about; without a hint the first one names the problem and the others goals. */
export function cardRole(text: string, position: number): CardRole {
  const words = normalizeCompareText(text);
  const named = roleWords.find(([, rule]) => rule.test(words));
  return named?.[0] ?? (position === 0 ? 'problem' : 'goal');
}

/**
 * A role without an icon, or an icon key that doesn't exist, fails to compile here.
 */
export const roleIconKey = {
  problem: 'issue',
  staff: 'staff_monitor',
  customer: 'user_group',
  goal: 'goal_target',
} satisfies Record<CardRole, SlideIconKey>;

type InsightCardProps = { slide: Slide; item: PlannedItem; position: number };

function InsightCard({ slide, item, position }: InsightCardProps) {
  const role = cardRole(item.title, position);
  // Goes by place and not by role: a first card about customers is still the primary one.
  const isPrimary = position === 0;
  return (
    <ItemElement
      item={item}
      className={classNames(
        'velmio-insight-card',
        isPrimary && 'velmio-insight-card-primary',
        `velmio-insight-${role}`,
      )}
      motion={isPrimary ? 'left' : 'rise'}
    >
      <div className="velmio-insight-card-head">
        <span>
          <ItemIcon
            slide={slide}
            item={item}
            fallbackKey={roleIconKey[role]}
            className="velmio-insight-icon"
          />
        </span>
        <CardTitle item={item} />
      </div>
      <CardLine item={item} text={item.ownDetail || item.label} />
    </ItemElement>
  );
}

/** The first point as what is wrong today, the others as what shall come of it. */
export const InsightCards = ({ slide, items }: { slide: Slide; items: PlannedItem[] }) => (
  <div className="velmio-insight-cards">
    {items.slice(0, 1).map((item) => (
      <InsightCard key={0} slide={slide} item={item} position={0} />
    ))}
    {items.length > 1 && (
      <div className="velmio-insight-goals">
        {items.slice(1).map((item, place) => (
          <InsightCard key={place + 1} slide={slide} item={item} position={place + 1} />
        ))}
      </div>
    )}
  </div>
);
