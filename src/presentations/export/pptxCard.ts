import type { SlideTextStyle } from '../../foundation/records/presentation';
import type { PlannedItem } from '../slides/slidePlan';
import { holdsAny } from '../slides/slideTextStyle';
import { pptxHexColor } from './pptxColor';
import { badgeOf, itemRichLabel } from './pageItems';
import { type Box, pptxHeadingFont } from './pptxLook';
import type { PptxPen } from './PptxPen';
import { itemTextLook, pptxLineFromBorder, pptxRadius } from './pptxTextStyle';
import type { PptxPalette } from './resolvePptxTheme';
import { evenSize, textWidth } from './textSize';

/** The ground of a card, with the box of the item's own style. */
export function addPptxCardFrame(
  pen: PptxPen,
  area: Box,
  palette: PptxPalette,
  style: SlideTextStyle | undefined,
  strong = false,
): void {
  const { background_color: background, background_image_url: picture, border } = style ?? {};
  const surface = strong ? palette.surfaceStrong : palette.surface;
  const usual = { color: palette.border, transparency: palette.isLight ? 5 : 22, width: 1 };
  const look = {
    fill: {
      color: pptxHexColor(background, surface),
      transparency: background ? 0 : palette.isLight ? 2 : 6,
    },
    line: holdsAny(border) ? pptxLineFromBorder(border, palette.border) : usual,
    radius: pptxRadius(border),
  };
  pen.box(area, look);
  if (!picture) return;
  pen.picture(picture, area, { fit: 'cover' });
  // The outline once more, since the picture lies over it.
  pen.box(area, { ...look, fill: { color: surface, transparency: 100 } });
}

const cardTitleSize = 13.5;

export type PptxCard = {
  title: string;
  detail?: string;
  /** Lends the card its styles and formatted texts. */
  item?: PlannedItem;
  badge?: string;
  strong?: boolean;
  center?: boolean;
  /** In points, for what counts more than a title. */
  titleSize?: number;
  titleHtml?: string;
};

/** A card with what its item says itself. */
export const numberedCard = (item: PlannedItem, position: number): PptxCard => ({
  title: item.title,
  detail: item.ownDetail,
  badge: badgeOf(position),
  item,
});

/** Lower cards have their detail right under the title, or it would stand below the card. */
const lowCard = 0.86;

function textRows({ y, h }: Box, hasDetail: boolean) {
  const titleHeight = Math.min(0.48, 0.38 * h);
  const isLow = h < lowCard;
  const titleTop = isLow && !hasDetail ? y + (h - titleHeight) / 2 : y + 0.14;
  const detailTop = isLow ? titleTop + titleHeight : y + 0.58;
  return {
    title: { y: titleTop, h: titleHeight },
    detail: { y: detailTop, h: isLow ? y + h - 0.04 - detailTop : Math.max(0.28, h - 0.72) },
    lonelyDetail: { y: y + 0.16, h: Math.max(0.28, h - 0.3) },
  };
}

const badgeHeight = 0.28;
const badgeSize = 6.8;

/** A number fits into a circle, a word needs more. */
const badgeWidth = (badge: string): number =>
  Math.max(badgeHeight, textWidth(badge, badgeSize) + 0.16);

function addBadge(pen: PptxPen, { x, y, h }: Box, palette: PptxPalette, badge: string): void {
  const top = y + Math.min(0.18, (h - badgeHeight) / 2);
  const area = { x: x + 0.17, y: top, w: badgeWidth(badge), h: badgeHeight };
  pen.box(area, {
    fill: { color: palette.isLight ? 'EAF2FF' : palette.bg2 },
    line: { color: palette.border, transparency: 28 },
    radius: badgeHeight / 2,
  });
  pen.text(badge, area, {
    size: badgeSize,
    bold: true,
    color: palette.accent,
    align: 'center',
    margin: 0,
  });
}

/** A card with an item's title and detail. */
export function addPptxCard(pen: PptxPen, area: Box, palette: PptxPalette, card: PptxCard): void {
  const { title, detail = '', badge, center = false } = card;
  const record = card.item?.record ?? {};
  const align = center ? 'center' : 'left';
  addPptxCardFrame(pen, area, palette, record.style, card.strong);
  if (badge) addBadge(pen, area, palette, badge);

  const padding = Math.min(0.28, Math.max(0, record.style?.border?.padding ?? 0) / 120);
  const x = area.x + (badge ? badgeWidth(badge) + 0.28 : 0.22) + padding;
  const column = { x, w: area.w - (x - area.x) - 0.18 };
  const rows = textRows(area, detail !== '');
  pen.text(
    title,
    { ...column, ...rows.title },
    itemTextLook(record, 'title', palette, {
      size: card.titleSize ?? cardTitleSize,
      font: pptxHeadingFont,
      align,
      html: card.titleHtml ?? record.title_html,
    }),
  );
  pen.text(
    detail,
    { ...column, ...(title ? rows.detail : rows.lonelyDetail) },
    itemTextLook(record, 'content', palette, {
      size: center ? 10.5 : 9.5,
      align,
      anchor: center ? 'middle' : 'top',
    }),
  );
}

type LineListOptions = { from: Box; step: number; strong?: boolean };

/** Low cards below each other, each with its item in one line. */
export function addPptxLineList(
  pen: PptxPen,
  items: PlannedItem[],
  palette: PptxPalette,
  { from, step, strong }: LineListOptions,
): void {
  const labels = items.map(({ label }) => label);
  const titleSize = evenSize(labels, cardTitleSize, { w: from.w - 0.8, h: 0.38 * from.h });
  for (const [position, item] of items.entries()) {
    addPptxCard(pen, { ...from, y: from.y + step * position }, palette, {
      title: item.label,
      titleHtml: itemRichLabel(item),
      titleSize,
      badge: badgeOf(position),
      strong,
      item,
    });
  }
}
