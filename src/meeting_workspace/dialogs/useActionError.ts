import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { problemText } from '../desk/problems';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** Why the user's last action in the meeting failed; empty when it succeeded. */
export function useActionError(): string {
  const { language } = useLanguage();
  return problemText(useStore(useMeetingDesk().actionError), language);
}
