const byte = (digits: string): string =>
  Math.min(Number(digits), 255).toString(16).padStart(2, '0');

/** A colour as the browser's colour fields take it: "#rrggbb". They know no transparency. */
export function toHexColor(value: unknown, fallback = '#ffffff'): string {
  const text = typeof value === 'string' ? value.trim() : '';
  if (/^#[\da-f]{6}$/i.test(text)) return text;
  if (/^#[\da-f]{3}$/i.test(text)) return text.replace(/[\da-f]/gi, '$&$&');
  const channels = /^rgba?\(\s*(\d+)\s*,\s*(\d+)\s*,\s*(\d+)\s*[,)]/i.exec(text);
  return channels ? `#${channels.slice(1).map(byte).join('')}` : fallback;
}
