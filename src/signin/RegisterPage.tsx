/*
 * Lets a newcomer ask for an account and tells them that it awaits approval. The page holds the
 * four inputs; `useSubmission` runs the checks and the request, and keeps the outcome, from which
 * the page draws either a failure or a success notice. Passwords that fail a check here are thrown
 * as `PasswordRefused`, so they take the same path as a refusal by the server: `failedField` picks
 * the input to focus and `RegisterFailure` picks the words.
 */
import { useState } from 'react';
import { useSearchParams } from 'react-router';
import { failureDetail } from '../foundation/api/failures';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { useAuth } from '../foundation/session/useAuth';
import { User } from '../foundation/widgets/icons';
import { Notice } from '../foundation/widgets/Notice';
import { AuthField } from '../foundation/widgets/fields/AuthField';
import { AuthForm } from './AuthForm';
import { authErrorMessage } from '../foundation/session/authErrorMessage';
import { DeletePendingLink } from './DeletePendingLink';
import { EmailField } from './EmailField';
import { MobileAuthLayout } from './MobileAuthLayout';
import { PasswordField } from './PasswordField';
import { useSubmission } from './useSubmission';

/**
 * Compared with `length`, so 7 characters are refused and 8 pass.
 */
const minPasswordLength = 8;

/** A password that is not worth sending; `field` has to be typed anew. */
class PasswordRefused extends Error {
  /**
   * Doubles as the id of the input to focus and as the key of the message, so both values have to
   * match the ids of the password fields below.
   */
  readonly field: 'password' | 'confirmation';

  constructor(field: PasswordRefused['field']) {
    super();
    this.field = field;
  }
}

/**
 * Gives `useSubmission` the name of the input to focus. Null, as after a request without an
 * answer, means that no input is to blame.
 */
function failedField(failure: unknown): string | null {
  if (failure instanceof PasswordRefused) return failure.field;
  // The server refuses with a code when the address belongs to another account.
  return typeof failureDetail(failure) === 'string' ? 'email' : null;
}

function RegisterFailure({ failure }: { failure: unknown }) {
  const { register: texts, errors } = useLanguage().messages.auth;
  // Typed by use: a further value of `PasswordRefused['field']` without a message here would fail
  // to compile at the lookup.
  const passwordErrors = {
    password: texts.passwordMinLengthError,
    confirmation: texts.passwordMismatchError,
  };
  return (
    <Notice tone="error">
      {failure instanceof PasswordRefused
        ? passwordErrors[failure.field]
        : authErrorMessage(failure, errors, texts.errorFallback)}
    </Notice>
  );
}

export function RegisterPage() {
  const { register } = useAuth();
  const texts = useLanguage().messages.auth.register;
  // Where the visitor wanted to go before signing in. It is passed on, encoded, to the sign-in
  // link, so that changing screens does not lose it.
  const next = useSearchParams()[0].get('next');
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');

  const submission = useSubmission(async () => {
    // Length comes before equality: "1234567" beside a different confirmation is reported as too
    // short, not as a mismatch. Both checks throw before `register`, so nothing is sent.
    if (password.length < minPasswordLength) throw new PasswordRefused('password');
    if (password !== confirmation) throw new PasswordRefused('confirmation');
    await register(email, name, password);
    // Reached only when `register` succeeded; after a failure both passwords stay for another try.
    // The email is kept on purpose of use: the success notice passes it to the link that deletes
    // the pending account.
    setPassword('');
    setConfirmation('');
  }, failedField);

  return (
    <MobileAuthLayout
      variant="register"
      title={texts.title}
      subtitle={texts.subtitle}
      footerPrefix={texts.footerPrefix}
      footerLink={texts.footerLink}
      footerHref={next ? `/auth/login?next=${encodeURIComponent(next)}` : '/auth/login'}
      showQrScan
    >
      <AuthForm
        onSubmit={submission.onSubmit}
        isBusy={submission.status === 'running'}
        submitIdle={texts.submitIdle}
        submitLoading={texts.submitLoading}
      >
        {submission.status === 'failed' && <RegisterFailure failure={submission.failure} />}
        {submission.status === 'done' && (
          <Notice tone="success">
            {texts.pendingApprovalSuccess}
            <DeletePendingLink email={email}>{texts.deletePendingLinkText}</DeletePendingLink>
          </Notice>
        )}
        <AuthField
          id="name"
          label={texts.fullNameLabel}
          type="text"
          placeholder={texts.fullNamePlaceholder}
          value={name}
          autoComplete="name"
          icon={User}
          onChange={setName}
        />
        <EmailField texts={texts} value={email} onChange={setEmail} />
        <PasswordField
          id="password"
          label={texts.passwordLabel}
          placeholder={texts.passwordPlaceholder}
          value={password}
          autoComplete="new-password"
          onChange={setPassword}
          hint={texts.passwordHint}
          texts={texts}
        />
        <PasswordField
          id="confirmation"
          label={texts.retypePasswordLabel}
          placeholder={texts.retypePasswordPlaceholder}
          value={confirmation}
          autoComplete="new-password"
          onChange={setConfirmation}
          texts={texts}
        />
      </AuthForm>
    </MobileAuthLayout>
  );
}
