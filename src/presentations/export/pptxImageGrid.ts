/*
 * Divides an area into equal cells and fills each with a framed picture above a caption, or with a
 * plain card where no inlined picture can be read. The grid works out the cells, the cell splits
 * its room between picture and caption, and the helpers below draw the parts. Card frame, picture
 * and caption are drawn in that order, so that what comes later lies on top. Lengths are inches,
 * and pixel values from the styles are divided by 120.
 */
import type { SlideImageStyle } from '../../foundation/records/presentation';
import type { PlannedItem } from '../slides/slidePlan';
import { pptxHexColor } from './pptxColor';
import { readInlinedImage } from './inlinedImage';
import { addPptxCard, addPptxCardFrame } from './pptxCard';
import { type Box, pptxHeadingFont } from './pptxLook';
import type { PptxPen } from './PptxPen';
import { itemTextLook, pptxLineFromBorder, pptxRadius } from './pptxTextStyle';
import type { PptxPalette } from './resolvePptxTheme';
import { lengthFittedFontSize } from './textSize';

const gap = 0.18;
const mostCells = 6;

/** How much a frame of so many pixels takes from a box, in inches. */
const inset = (padding: number | undefined): number => Math.max(0, padding ?? 0) / 120;

const between = (lowest: number, value: number, highest: number): number =>
  Math.min(highest, Math.max(lowest, value));

/** Where the picture stands in the part of its cell that is left for it. */
function imageBox(room: Box, style: SlideImageStyle): Box {
  // A missing or zero percentage means the full width; others are held between a tenth and the
  // whole, so 5 counts as 10 and 250 as 100.
  const w = room.w * between(0.1, (style.width_percent || 100) / 100, 1);
  // A height of 20 pixels would be 0.17 inch and is raised to 0.28, but the room itself is the
  // last limit.
  const h = Math.min(room.h, Math.max(0.28, style.height_px ? style.height_px / 120 : room.h));
  // The number is the share of the spare width that goes to the left of the picture: with 4 inches
  // of room and a picture of 2, "right" moves it by 2. The last fallback catches an alignment that
  // the table doesn't know.
  const left = { left: 0, center: 0.5, right: 1 }[style.align ?? 'center'] ?? 0.5;
  const top = style.position === 'top' ? 0 : style.position === 'bottom' ? 1 : 0.5;
  return { x: room.x + (room.w - w) * left, y: room.y + (room.h - h) * top, w, h };
}

function addFramedImage(pen: PptxPen, area: Box, item: PlannedItem, alt: string): void {
  const style = item.record.image?.style ?? {};
  const { border, fit, background_color: background } = style;
  const radius = border?.radius ? pptxRadius(border) : 0;
  const line = pptxLineFromBorder(border, '000000');
  const color = pptxHexColor(background, 'FFFFFF');
  // At most a third of either side goes to padding, so at least a third of each remains for the
  // picture.
  const padding = Math.min(area.w / 3, area.h / 3, inset(border?.padding));
  pen.box(area, { fill: { color, transparency: background ? 0 : 100 }, line, radius });
  pen.picture(
    item.imageUrl,
    {
      x: area.x + padding,
      y: area.y + padding,
      w: Math.max(0.1, area.w - 2 * padding),
      h: Math.max(0.1, area.h - 2 * padding),
    },
    { fit, alt },
  );
  // The picture may cover the line drawn with the first box, so the border is drawn once more
  // above it, with a clear fill that lets the picture show.
  if ((border?.width ?? 0) > 0) pen.box(area, { fill: { color, transparency: 100 }, line, radius });
}

type Caption = { title: string; detail: string };

function addCaption(
  pen: PptxPen,
  area: Box,
  palette: PptxPalette,
  item: PlannedItem,
  caption: Caption,
) {
  const { title, detail } = caption;
  const { x, y, w, h } = area;
  // With both texts the title takes the upper 40 percent and the detail starts at 43 percent; a
  // text that stands alone gets nearly the full height.
  pen.text(
    title,
    { x, w, ...(detail ? { y: y + 0.02, h: 0.4 * h } : { y: y + 0.08, h: h - 0.12 }) },
    itemTextLook(item.record, 'title', palette, {
      size: lengthFittedFontSize(title, 12.5, 8),
      font: pptxHeadingFont,
      align: 'center',
    }),
  );
  pen.text(
    detail,
    { x, w, ...(title ? { y: y + 0.43 * h, h: 0.5 * h } : { y: y + 0.06, h: h - 0.1 }) },
    itemTextLook(item.record, 'content', palette, {
      size: lengthFittedFontSize(detail, 9, 6.8),
      align: 'center',
      anchor: 'top',
    }),
  );
}

/** A picture with its caption; an item without one is a card among them. */
export function addPptxImageCell(
  pen: PptxPen,
  item: PlannedItem,
  area: Box,
  palette: PptxPalette,
): void {
  if (!readInlinedImage(item.imageUrl)) {
    addPptxCard(pen, area, palette, { title: item.title, detail: item.ownDetail, item });
    return;
  }
  addPptxCardFrame(pen, area, palette, item.record.style);
  // Without a detail of its own, the item's label goes into the detail's place, in the smaller
  // type, and the title stays empty so that nothing appears twice.
  const caption = item.ownDetail
    ? { title: item.title, detail: item.ownDetail }
    : { title: '', detail: item.label };
  const frame = between(0.12, inset(item.record.style?.border?.padding), 0.28);
  // For a cell 2.085 high, 28 percent gives a caption of 0.58. An item without a label leaves this
  // room to the picture.
  const captionHeight = item.label ? between(0.48, 0.28 * area.h, 0.92) : 0;
  const inner = { x: area.x + frame, w: Math.max(0.35, area.w - 2 * frame) };
  const height = Math.max(0.35, area.h - 2 * frame - captionHeight);
  addFramedImage(
    pen,
    imageBox({ ...inner, y: area.y + frame, h: height }, item.record.image?.style ?? {}),
    item,
    caption.title || caption.detail || 'Presentation image',
  );
  const top = area.y + area.h - frame - captionHeight;
  addCaption(pen, { ...inner, y: top, h: captionHeight }, palette, item, caption);
}

/** Up to six items with pictures, in rows of three at most. */
export function addPptxImageGrid(
  pen: PptxPen,
  items: PlannedItem[],
  area: Box,
  palette: PptxPalette,
): void {
  const shown = items.slice(0, mostCells);
  // Four items make two rows of two; five or six fall past the table and get three columns. An
  // empty list gives zero columns and useless sizes, but then the loop below never runs.
  const columns = [0, 1, 2, 3, 2][shown.length] ?? 3;
  const rows = Math.ceil(shown.length / columns);
  const w = (area.w - gap * (columns - 1)) / columns;
  // Four items in an area 4.35 high: two rows with one gap of 0.18 leave 2.085 for each cell.
  const h = (area.h - gap * (rows - 1)) / rows;
  for (const [position, item] of shown.entries()) {
    const x = area.x + (position % columns) * (w + gap);
    const y = area.y + Math.floor(position / columns) * (h + gap);
    addPptxImageCell(pen, item, { x, y, w, h }, palette);
  }
}
