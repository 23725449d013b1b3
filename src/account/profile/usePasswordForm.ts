import { useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { failed, feedback, type Feedback } from './feedback';
import { passwordChecks, type Passwords } from './passwordChecks';

const noPasswords: Passwords = { currentPassword: '', newPassword: '', confirmPassword: '' };

/** A change of the password. Whatever comes of it, the user stays signed in. */
export function usePasswordForm() {
  const [passwords, setPasswords] = useState(noPasswords);
  const [passwordSaving, setPasswordSaving] = useState(false);
  const [passwordFeedback, setPasswordFeedback] = useState<Feedback | null>(null);
  const checks = passwordChecks(passwords);

  async function save() {
    const missed = checks.find(({ passed }) => !passed);
    if (missed) return setPasswordFeedback(feedback('error', missed.refusal));

    setPasswordSaving(true);
    try {
      await apiClient.post(
        '/api/v1/auth/change-password',
        { current_password: passwords.currentPassword, new_password: passwords.newPassword },
        { carriesSecret: true },
      );
      setPasswords(noPasswords);
      setPasswordFeedback(feedback('success', 'passwordSaved'));
    } catch (failure) {
      setPasswordFeedback(failed(failure, 'passwordSaveError'));
    }
    setPasswordSaving(false);
  }

  return {
    passwords,
    passwordChecks: checks,
    passwordSaving,
    passwordFeedback,
    onPasswordChange: (change: Partial<Passwords>) => {
      setPasswords((current) => ({ ...current, ...change }));
      setPasswordFeedback(null);
    },
    onPasswordSubmit: () => void save(),
  };
}

export type PasswordFormState = ReturnType<typeof usePasswordForm>;
