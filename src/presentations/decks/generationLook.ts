import type { GenerationStatus } from '../../foundation/records/presentation';
import { Check, CircleAlert } from '../../foundation/widgets/icons';

const looks = {
  done: { hue: 'green', icon: Check, text: 'statusDone' },
  error: { hue: 'red', icon: CircleAlert, text: 'statusError' },
  generating: { hue: 'blue', icon: undefined, text: 'statusGenerating' },
} as const;

/** How a deck's or design's state is shown. One that is not known yet counts as on the way, and has no icon. */
export const generationLook = (status: GenerationStatus) =>
  status === 'done' || status === 'error' ? looks[status] : looks.generating;
