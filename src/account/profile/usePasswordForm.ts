import { useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { failed, feedback, type Feedback } from './feedback';
import type { ProfileTexts } from './profile.texts';

export type Passwords = { currentPassword: string; newPassword: string; confirmPassword: string };

const noPasswords: Passwords = { currentPassword: '', newPassword: '', confirmPassword: '' };

type PasswordCheck = {
  label: 'ruleCurrent' | 'ruleLength' | 'ruleMatch';
  passed: boolean;
  /** Why nothing is sent while it has not passed. */
  refusal: keyof ProfileTexts;
};

/** What a new password must meet, in the order in which it is asked for. Blanks count as typed. */
export function passwordChecks({
  currentPassword,
  newPassword,
  confirmPassword,
}: Passwords): PasswordCheck[] {
  return [
    {
      label: 'ruleCurrent',
      passed: currentPassword.trim() !== '',
      refusal: 'currentRequired',
    },
    { label: 'ruleLength', passed: newPassword.length >= 8, refusal: 'passwordTooShort' },
    {
      label: 'ruleMatch',
      passed: newPassword !== '' && newPassword === confirmPassword,
      refusal: 'passwordMismatch',
    },
  ];
}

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
