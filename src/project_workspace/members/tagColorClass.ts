import type { Hue } from '../../foundation/widgets/hue';

const hues = ['sky', 'violet', 'emerald', 'amber', 'rose', 'slate'] as const satisfies Hue[];

/** The same tag has the same colour everywhere. */
export function tagColorClass(text: string): (typeof hues)[number] {
  const sum = Array.from(text).reduce((total, char) => total + char.charCodeAt(0), 0);
  return hues[sum % hues.length] ?? 'sky';
}
