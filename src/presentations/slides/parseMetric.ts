export type MetricParts = { value: string; label: string };

const amount = String.raw`[+-]?(?:\d+(?:,\d{3})+(?!\d)(?:\.\d+)?|\d+(?:\.\d{3}){2,}(?!\d)(?:,\d+)?|\d+(?:[.,]\d+)?)`;
// The "m" of "30 minutes" or "30 mục" is the beginning of a word and no unit.
const unit = String.raw`(?:[%倍分秒件人回]|[xXhm](?!\p{Script=Latin}))`;
const metric = new RegExp(String.raw`${amount}\s*${unit}?`, 'u');

/** Splits "30% faster checkout" into its figure and what the figure is about. */
export function parseMetric(text: string | null | undefined, fallbackValue: string): MetricParts {
  const whole = (text ?? '').trim();
  const found = metric.exec(whole)?.[0];
  if (found === undefined) return { value: fallbackValue, label: whole };
  const rest = whole
    .replace(found, () => '')
    .replace(/^[:：\s-]+/, '')
    .trim();
  return { value: found.trim(), label: rest || whole };
}
