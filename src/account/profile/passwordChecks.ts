import type { ProfileTexts } from './profile.texts';

export type Passwords = { currentPassword: string; newPassword: string; confirmPassword: string };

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
