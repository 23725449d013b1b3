const double = (digit: string): string => digit + digit;

/** A hex colour as the PowerPoint writer takes it: six capital digits without "#". */
export function pptxHexColor(value: string | null | undefined, fallback: string): string {
  const digits = (value ?? '').trim().replace(/^#/, '').toUpperCase();
  if (/^[0-9A-F]{6}$/.test(digits)) return digits;
  return /^[0-9A-F]{3}$/.test(digits) ? digits.replace(/./g, double) : fallback;
}

const rgb = /^rgba?\(\s*(\d+)\s*,\s*(\d+)\s*,\s*(\d+)(?![.\d])/i;

const toHex = (channel: string): string =>
  Math.min(255, Number(channel)).toString(16).padStart(2, '0').toUpperCase();

/** Reads what browsers make of colours, too. How much shows through is left aside. */
export function cssColorToPptx(value: string | null | undefined, fallback: string): string {
  const hex = pptxHexColor(value, '');
  if (hex) return hex;
  const channels = rgb.exec((value ?? '').trim())?.slice(1);
  return channels ? channels.map(toHex).join('') : fallback;
}
