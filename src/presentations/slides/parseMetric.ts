import type { PlannedItem } from './slidePlan';

export type MetricParts = { value: string; label: string };

const latin = String.raw`\p{Script=Latin}`;
const digit = '[0-9０-９]';
const dash = '‐‑‒–—−－\\-';
const sign = `[+＋±~≈<>≤≥▲△↑↓${dash}]`;

/** Also thousands, versions, dates, ratios such as 24/7, and 1億2000. */
const number = `(?:${digit}{1,3}(?: ${digit}{3})+(?!${digit})|${digit}+(?:[.,:/．，：／百千万億兆]${digit}+)*)(?![.,:/]?${digit})`;
const lead = String.raw`(?:No\.\s?|[#＃第]|${sign}?(?:[A-Z]{0,2}\p{Sc}\s?)?${sign}?)`;

/** The "m" of "30 minutes" or "30 mục" is the beginning of a word and no unit. */
const words = [
  '[KMBTk]|bn|mn|million|billion|trillion|thousand|nghìn|ngàn|triệu(?: đồng)?|t[ỷỉ](?: đồng)?',
  '[xXhms]|ms|min|[km]?g|[kcm]m|[KMGT]B|k?Wh|[kMG]W|p[pt]s?|[kMGT]?bps|percent|st|nd|rd|th|đ|-[a-z]+',
  'USD|EUR|JPY|GBP|VND',
].join('|');
/** Neither is the counter in 3分野, "three fields". */
const counters = [
  String.raw`[%％‰℃★×\p{Sc}倍秒件名社個台枚点位割歳円元百千万億兆]`,
  `°[CF]?|分の${digit}+|分(?![野類])|回(?!線)|人(?!材)|本(?!社)`,
  '時間|[年月日](?:間|度)?|週間?|[かカヵヶ](?:月|国|所)|四半期|店舗|拠点|ポイント|ドル|ユーロ',
].join('|');
const amount = String.raw`${lead}${number}(?:\s*(?:(?:${words})(?!${latin}|${digit})|${counters}))*[+＋]?`;
const range = String.raw`(?:\s?[${dash}~〜～→]\s?|\s(?:to|đến|(?:out )?of)\s|から|に(?=1[人社]))`;

/** Q3, CO2, COVID-19, 5G and 3D are names. Older browsers can't look behind within an expression. */
const nameBefore = new RegExp(`(?:${latin}[${dash}_&/]?|${digit}[.,:/'’]?)$`, 'u');
const figure = new RegExp(`${amount}(?!${latin})(?:${range}${amount}(?!${latin}))*`, 'gu');

/** These only tell when or which: any other figure says more. */
const date = /^(?:(?:19|20)\d\d(?!\d)|第|\d+月)/;
const counted =
  /(?:^|\s)(?:phase|step|stage|week|day|level|version|top|giai đoạn|bước|quý|tháng|năm|tuần|ngày) $/i;

/** A text that ends like this needs the figure that follows. */
const openEnd =
  /(?:[:：,]|(?:^|\s)(?:in|by|to|of|from|with|within|under|over|than|at|for|about|after|every|per|is|are|and|trong|bằng|với|từ|đến|của|còn|hơn|dưới|trên|khoảng|gần|sau|mỗi|là|và|đạt))\s*$/i;
const openEndJa = /[はがにでとへもの約]$/;
const heldJa = /^(?:$|[ぁ-ん以未程])/;

type Found = { value: string; before: string; behind: string };

/** Whether a sentence still says the same without its figure. */
function readsWithout({ value, before, behind }: Found): boolean {
  if (/[0-9０-９]$/.test(value) && /^\s*\p{L}/u.test(behind)) return false;
  if (/^ (?:of|per|out of|mỗi) /i.test(behind)) return false;
  if (/^(?:から|まで|以|未満|程度|前後)/.test(behind)) return false;
  if (openEndJa.test(before) && heldJa.test(behind)) return false;
  return !openEnd.test(before);
}

/** Behind a colon, so much still stands in large letters together with its figure. */
const longestAnswer = 16;

/** Splits "30% faster checkout" into its figure and what the figure is about. */
export function parseMetric(text: string | null | undefined, fallbackValue: string): MetricParts {
  const whole = (text ?? '').trim();
  const figures = [...whole.matchAll(figure)]
    .map((match) => ({
      value: match[0],
      before: whole.slice(0, match.index),
      behind: whole.slice(match.index + match[0].length),
    }))
    .filter(({ before }) => !nameBefore.test(before));
  const telling = figures.find(({ value, before }) => !date.test(value) && !counted.test(before));
  const found = telling ?? figures[0];
  if (!found) return { value: fallbackValue, label: whole };
  const { value, before, behind } = found;
  if (!before) return { value, label: behind.replace(/^[:：\s‐-―−-]+/, '') || whole };
  if (/[:：]\s*$/.test(before) && behind.length <= longestAnswer) {
    return { value: value + behind, label: before.trim() };
  }
  const rest = (before + behind).replace(/[(（]\s*[)）]/, '').replace(/\s+/g, ' ');
  return { value, label: readsWithout(found) ? rest.trim() : whole };
}

/** The figure of an item in large letters and its text, on the slide as in the file. */
export function itemFigure(item: PlannedItem, fallbackValue: string): MetricParts {
  const { record, title, ownDetail, label } = item;
  const written = { value: title, label: ownDetail };
  // Formatted texts take the place of plain ones, each as a whole.
  if (record.title_html?.trim() || record.content_html?.trim()) return written;
  const parts = parseMetric(label, fallbackValue);
  const isLed = label.startsWith(parts.value) || parseMetric(title, '').value === title;
  if (ownDetail && isLed) return written;
  return parts.label === parts.value ? { ...parts, label: '' } : parts;
}

/** More than a figure, so it can't stand as large as one. */
export const isPhrase = (value: string): boolean =>
  value.replace(/[\u3000-\uffef]/g, 'xx').length > 13;
