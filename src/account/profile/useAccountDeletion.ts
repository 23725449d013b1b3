import { useEffect, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { useRouter } from '../../foundation/navigation/useRouter';
import { useAuthContext } from '../../foundation/session/AuthProvider';
import { useAuth } from '../../foundation/session/useAuth';
import { failed, feedback, type Feedback } from './feedback';

/**
 * Deletes the user's own account. It also guards the page, since only one of the two ways to the
 * sign-in page may be taken: that of a signed-out visitor, or that of an account which is gone.
 */
export function useAccountDeletion() {
  const { user, isAuthenticated, requireAuth } = useAuth();
  const { logout } = useAuthContext();
  const router = useRouter();
  const [deleteAccountPassword, setPassword] = useState('');
  const [deleteAccountSaving, setSaving] = useState(false);
  const [deleteAccountFeedback, setFeedback] = useState<Feedback | null>(null);
  const [deletedEmail, setDeletedEmail] = useState<string | null>(null);

  useEffect(() => {
    if (deletedEmail === null) requireAuth();
    else if (!isAuthenticated) {
      router.replace(`/auth/login?deleted=${encodeURIComponent(deletedEmail)}`);
    }
  }, [deletedEmail, isAuthenticated, requireAuth, router]);

  async function deleteAccount() {
    if (deleteAccountPassword.trim() === '') {
      return setFeedback(feedback('error', 'deleteAccountPasswordRequired'));
    }
    setSaving(true);
    setFeedback(null);
    try {
      await apiClient.delete('/api/v1/auth/me', {
        data: { password: deleteAccountPassword },
        carriesSecret: true,
      });
    } catch (failure) {
      setFeedback(failed(failure, 'deleteAccountError'));
      return setSaving(false);
    }
    setDeletedEmail(user?.email ?? '');
    await logout();
  }

  return {
    deleteAccountPassword,
    deleteAccountSaving,
    deleteAccountFeedback,
    onDeleteAccountPasswordChange: (typed: string) => {
      setPassword(typed);
      setFeedback(null);
    },
    onDeleteAccountSubmit: () => void deleteAccount(),
  };
}

export type AccountDeletion = ReturnType<typeof useAccountDeletion>;
