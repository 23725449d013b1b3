import { useEffect, useState } from 'react';
import { Link, useSearchParams } from 'react-router';
import { httpStatus } from '../foundation/api/failures';
import { SessionNotKept } from '../foundation/api/storedSession';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { useRouter } from '../foundation/navigation/useRouter';
import { useAuth } from '../foundation/session/useAuth';
import { Checkbox } from '../foundation/widgets/fields/Checkbox';
import { Notice } from '../foundation/widgets/Notice';
import { AuthForm } from './AuthForm';
import { authErrorMessage } from '../foundation/session/authErrorMessage';
import { DeletePendingLink } from './DeletePendingLink';
import { EmailField } from './EmailField';
import { MobileAuthLayout } from './MobileAuthLayout';
import { PasswordField } from './PasswordField';
import { useSubmission } from './useSubmission';

/** The account that was deleted just before. It is taken out of the URL, or a reload would tell it again. */
function useDeletedEmail(): string {
  const [query] = useSearchParams();
  const router = useRouter();
  const [deletedEmail] = useState(() => query.get('deleted') ?? '');
  const isInAddress = query.has('deleted');
  useEffect(() => {
    if (isInAddress) router.replace('/auth/login');
  }, [isInAddress, router]);
  return deletedEmail;
}

function LoginFailure({ failure, email }: { failure: unknown; email: string }) {
  const { login: texts, unavailable, errors } = useLanguage().messages.auth;
  if (failure instanceof SessionNotKept) return <Notice tone="error">{texts.storageFull}</Notice>;
  const status = httpStatus(failure) ?? 500;
  if (status !== 403) {
    // A lost connection or a broken server says nothing about the password.
    const fallback = status < 500 ? texts.errorFallback : unavailable;
    return <Notice tone="error">{authErrorMessage(failure, errors, fallback)}</Notice>;
  }
  return (
    <Notice tone="error">
      {texts.accountDisabledError}
      <DeletePendingLink email={email}>{texts.deletePendingLinkText}</DeletePendingLink>
    </Notice>
  );
}

export function LoginPage() {
  const { login } = useAuth();
  const texts = useLanguage().messages.auth.login;
  const [query] = useSearchParams();
  const next = query.get('next');
  const deletedEmail = useDeletedEmail();
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  // The box changes nothing yet: every session outlives restarts.
  const [isRemembered, setIsRemembered] = useState(false);

  const submission = useSubmission(
    () => login(email, password, next),
    (failure) => (httpStatus(failure) === 401 ? 'password' : null),
  );
  const { status } = submission;

  return (
    <MobileAuthLayout
      variant="login"
      title={texts.title}
      tabTitle={texts.submitIdle}
      subtitle={texts.subtitle}
      footerPrefix={texts.footerPrefix}
      footerLink={texts.footerLink}
      footerHref={next ? `/auth/register?next=${encodeURIComponent(next)}` : '/auth/register'}
      showQrScan
    >
      <AuthForm
        onSubmit={submission.onSubmit}
        // Also after the answer, until the next page is there.
        isBusy={status === 'running' || status === 'done'}
        submitIdle={texts.submitIdle}
        submitLoading={texts.submitLoading}
      >
        {deletedEmail && (
          <Notice tone="success">{texts.accountDeletedSuccess(deletedEmail)}</Notice>
        )}
        {status === 'failed' && <LoginFailure failure={submission.failure} email={email} />}
        <EmailField texts={texts} value={email} onChange={setEmail} />
        <PasswordField
          id="password"
          label={texts.passwordLabel}
          placeholder={texts.passwordPlaceholder}
          value={password}
          autoComplete="current-password"
          onChange={setPassword}
          labelLink={<Link to="/auth/forgot-password">{texts.forgotPassword}</Link>}
          texts={texts}
        />
        <Checkbox label={texts.rememberMe} checked={isRemembered} onChange={setIsRemembered} />
      </AuthForm>
    </MobileAuthLayout>
  );
}
