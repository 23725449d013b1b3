import { useState } from 'react';
import { apiClient } from '../foundation/api/apiClient';
import { httpStatus } from '../foundation/api/failures';
import { slowLimits } from '../foundation/api/timeLimits';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { Notice } from '../foundation/widgets/Notice';
import { AuthForm } from './AuthForm';
import { EmailField } from './EmailField';
import { forgotPasswordTexts } from './ForgotPasswordPage.texts';
import { MobileAuthLayout } from './MobileAuthLayout';
import { useSubmission } from './useSubmission';

/** Asks the administrators for a new password; they pass it on outside the app. */
export function ForgotPasswordPage() {
  const texts = forgotPasswordTexts[useLanguage().language];
  const [email, setEmail] = useState('');
  const submission = useSubmission(
    () => apiClient.post('/api/v1/auth/forgot-password', { email: email.trim() }, slowLimits),
    () => 'email',
  );

  function failureText(failure: unknown): string {
    const status = httpStatus(failure);
    if (status === 404) return texts.notFound;
    return status === 403 ? texts.notActivated : texts.error;
  }

  return (
    <MobileAuthLayout
      variant="login"
      title={texts.title}
      subtitle={texts.subtitle}
      footerPrefix={texts.footerPrefix}
      footerLink={texts.footerLink}
      footerHref="/auth/login"
    >
      {submission.status === 'done' ? (
        <Notice tone="success">{texts.sent}</Notice>
      ) : (
        <AuthForm
          onSubmit={submission.onSubmit}
          isBusy={submission.status === 'running'}
          submitIdle={texts.submit}
          submitLoading={texts.submitting}
        >
          {submission.status === 'failed' && (
            <Notice tone="error">{failureText(submission.failure)}</Notice>
          )}
          <EmailField texts={texts} value={email} onChange={setEmail} />
        </AuthForm>
      )}
    </MobileAuthLayout>
  );
}
