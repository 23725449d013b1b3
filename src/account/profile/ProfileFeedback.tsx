import { StatusLine } from '../../foundation/widgets/StatusLine';
import type { Feedback } from './feedback';

/** How the form's last try went; nothing while there is nothing to tell. */
export function ProfileFeedback({ message, tone }: { message: string; tone: Feedback['tone'] }) {
  return message && <StatusLine tone={tone}>{message}</StatusLine>;
}
