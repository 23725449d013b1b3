/*
 * Keeps one PushMessages object running for the current user, language and router.
 */
import { useEffect } from 'react';
import { useLanguage } from '../ui_language/LanguageProvider';
import { useRouter } from '../navigation/useRouter';
import { useAuthContext } from '../session/AuthProvider';
import { PushMessages } from './PushMessages';

/** Follows the phone's push messages, anew for each user and language. */
export function PushNotificationBridge(): null {
  // Undefined while nobody is signed in; messages are followed even then, and a tapped route is
  // stored for later.
  const userId = useAuthContext().user?.id;
  const { language } = useLanguage();
  const router = useRouter();
  useEffect(() => {
    const messages = new PushMessages({
      isSignedIn: userId !== undefined,
      language,
      openRoute: router.push,
    });
    return () => messages.stop();
  }, [userId, language, router]);
  return null;
}
