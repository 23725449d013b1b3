import { isRecord } from '../../foundation/isRecord';

export type SlideItemText = { title: string; detail: string };

const titleKeys = ['label', 'title', 'name', 'heading', 'step', 'phase', 'category', 'metric'];
const detailKeys = [
  'content',
  'description',
  'detail',
  'text',
  'explanation',
  'summary',
  'role',
  'impact',
  'result',
  'outcome',
  'value',
];

/** The most that the first half of "Phase 1 - Discovery" may have to count as a title. */
const longestDashTitle = 42;

/** The search for fields takes the square of the text's length; no item is near as long as this. */
const longestItem = 5000;

/** Text or number in one line; everything else is no text. */
export function plainText(value: unknown): string {
  if (typeof value !== 'string' && typeof value !== 'number') return '';
  return String(value).replace(/\s+/g, ' ').trim();
}

/** Reads what was meant to be JSON and is none, such as `{'title': 'It\'s done'}`. */
function scanFields(text: string): Record<string, string> {
  const fields: Record<string, string> = {};
  for (const key of [...titleKeys, ...detailKeys]) {
    const field = new RegExp(`["']${key}["']\\s*:\\s*(["'])(.*?)\\1(?=\\s*[,}])`, 'i').exec(text);
    const value = plainText(field?.[2]?.replace(/\\(?=["'])/g, ''));
    if (value) fields[key] = value;
  }
  return fields;
}

function readFields(item: unknown): Record<string, unknown> {
  if (isRecord(item)) return item;
  const text = plainText(item);
  if (!text.startsWith('{') || !text.endsWith('}')) return {};
  try {
    return JSON.parse(text) as Record<string, unknown>; // what stands in braces is an object
  } catch {
    return scanFields(text.slice(0, longestItem));
  }
}

/** The dash of "10 - 20% faster" separates nothing. */
const beginsWithRange = /^\p{Sc}?\d{1,3}(?:[.,]\d+)?[KMB]? [–—-] \p{Sc}?\d/u;

function splitSentence(text: string): SlideItemText {
  const [title = '', ...details] = text.split(/ ?[:：] /);
  if (title && details.length > 0) return { title, detail: details.join(': ') };
  if (beginsWithRange.test(text)) return { title: text, detail: '' };
  const [start = '', ...rest] = text.split(/ [–—-] /);
  if (start && rest.length > 0 && start.length <= longestDashTitle) {
    return { title: start, detail: rest.join(' - ') };
  }
  return { title: text, detail: '' };
}

/** Title and detail of an item in whatever form the generator has written it. */
export function parseSlideItem(item: unknown): SlideItemText {
  const fields = new Map(
    Object.entries(readFields(item)).map(([key, value]) => [
      key.trim().toLowerCase(),
      plainText(value),
    ]),
  );
  const firstOf = (keys: string[]) => keys.map((key) => fields.get(key)).find(Boolean) ?? '';
  const title = firstOf(titleKeys);
  const detail = firstOf(detailKeys);
  if (!title && !detail) return splitSentence(plainText(item));
  if (!title) return { title: detail, detail: '' };
  return { title, detail: title.toLowerCase() === detail.toLowerCase() ? '' : detail };
}

const joinItemText = ({ title, detail }: SlideItemText): string =>
  detail ? `${title}: ${detail}` : title;

/** An item in one line. Items without it are not shown. */
export const slideItemLabel = (item: unknown): string => joinItemText(parseSlideItem(item));

/** For finding out whether two texts say the same. */
export const normalizeCompareText = (text: string | null | undefined): string =>
  (text ?? '')
    .normalize()
    .toLowerCase()
    .replace(/[.,;:：\-–—()[\]{}'"“”‘’]/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();

export function sameSlideText(a: string, b: string): boolean {
  const compared = normalizeCompareText(a);
  return compared !== '' && compared === normalizeCompareText(b);
}
