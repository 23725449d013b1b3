import type { Hue } from './hue';
import { CircleAlert, CircleCheck, type Icon, Info, TriangleAlert } from './icons';

/** How the app tells what went well or wrong, wherever it stands. Errors are read out at once. */
export const tones = {
  error: { hue: 'red', icon: CircleAlert, role: 'alert' },
  success: { hue: 'green', icon: CircleCheck, role: 'status' },
  warning: { hue: 'amber', icon: TriangleAlert, role: 'status' },
  info: { hue: 'blue', icon: Info, role: 'status' },
} satisfies Record<string, { hue: Hue; icon: Icon; role: 'alert' | 'status' }>;

export type Tone = keyof typeof tones;
