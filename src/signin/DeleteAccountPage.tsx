import { useState } from 'react';
import { useSearchParams } from 'react-router';
import { apiClient } from '../foundation/api/apiClient';
import { httpStatus } from '../foundation/api/failures';
import { slowLimits } from '../foundation/api/timeLimits';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { useRouter } from '../foundation/navigation/useRouter';
import { Notice } from '../foundation/widgets/Notice';
import { AuthForm } from './AuthForm';
import { authErrorMessage } from '../foundation/session/authErrorMessage';
import { EmailField } from './EmailField';
import { MobileAuthLayout } from './MobileAuthLayout';
import { PasswordField } from './PasswordField';
import { useSubmission } from './useSubmission';

/** Lets the owner of an account that was never enabled delete it without signing in. */
export function DeleteAccountPage() {
  const { deleteAccount: texts, unavailable, errors } = useLanguage().messages.auth;
  const router = useRouter();
  const [query] = useSearchParams();
  const [email, setEmail] = useState(() => query.get('email') ?? '');
  const [password, setPassword] = useState('');

  const submission = useSubmission(
    async () => {
      const account = { email, password };
      await apiClient.post('/api/v1/auth/delete-pending-account', account, slowLimits);
      router.push(`/auth/login?deleted=${encodeURIComponent(email)}`);
    },
    (failure) => (httpStatus(failure) === 401 ? 'password' : null),
  );
  const { status } = submission;

  return (
    <MobileAuthLayout
      variant="login"
      title={texts.title}
      subtitle={texts.subtitle}
      footerPrefix=""
      footerLink={texts.backToLogin}
      footerHref="/auth/login"
    >
      <AuthForm
        onSubmit={submission.onSubmit}
        // Also after the answer, until the next page is there.
        isBusy={status === 'running' || status === 'done'}
        submitIdle={texts.submitIdle}
        submitLoading={texts.submitLoading}
        isDeletion
      >
        {status === 'failed' && (
          <Notice tone="error">
            {authErrorMessage(
              submission.failure,
              errors,
              (httpStatus(submission.failure) ?? 500) < 500 ? texts.errorFallback : unavailable,
            )}
          </Notice>
        )}
        <EmailField texts={texts} value={email} onChange={setEmail} />
        <PasswordField
          id="password"
          label={texts.passwordLabel}
          placeholder={texts.passwordPlaceholder}
          value={password}
          autoComplete="current-password"
          onChange={setPassword}
          texts={texts}
        />
      </AuthForm>
    </MobileAuthLayout>
  );
}
