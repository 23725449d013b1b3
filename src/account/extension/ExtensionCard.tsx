/*
 * Shows the form in which the user lets the extension reach an account, and carries out the
 * answer. Allowing posts the request to the backend, either with typed credentials or for the
 * account of the session, and sends the browser to the address that comes back. Refusing sends it
 * to the address from refusalAddress, without asking the backend. While the answer is awaited,
 * `submitting` blocks a second one, a refusal and a change of account.
 */
import { type FormEvent, useState } from 'react';
import { Link } from 'react-router';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import type { UserAccount } from '../../foundation/records/account';
import { AuthField } from '../../foundation/widgets/fields/AuthField';
import { Button } from '../../foundation/widgets/Button';
import {
  ArrowRight,
  KeyRound,
  LockKeyhole,
  Mail,
  ShieldCheck,
  User,
} from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { extensionTexts as texts } from './ExtensionCard.texts';
import {
  type ExtensionAuthorizationRequest,
  refusalAddress,
} from './parseExtensionAuthorizationRequest';

/**
 * What is typed for another account; null in its place stands for the account of the session.
 */
type Credentials = { email: string; password: string };

/** The address that hands the extension its code: for these credentials, else for the signed-in user. */
async function requestCode(request: ExtensionAuthorizationRequest, account: Credentials | null) {
  // With credentials, the request and they are merged into one body for `/authorize-account`, and
  // the call is marked as carrying a secret. Without them the body is the bare request, which
  // names no account.
  const base = '/api/v1/extension/oauth';
  const { data } = account
    ? await apiClient.post<{ redirect_url: string }>(
        `${base}/authorize-account`,
        { ...request, ...account },
        { carriesSecret: true },
      )
    : await apiClient.post<{ redirect_url: string }>(`${base}/authorize`, request);
  // Any other scheme could run a script in the app's name.
  if (!/^https?:$/.test(new URL(data.redirect_url).protocol)) throw new Error('Not a web address');
  // Reached only with an absolute http or https address: `new URL` throws on a relative or
  // malformed one, and the caller shows that like any other failure.
  return data.redirect_url;
}

type ExtensionCardProps = {
  /**
   * Has passed parseExtensionAuthorizationRequest, so it is sent on as it is and its
   * `redirect_uri` can be parsed for a refusal.
   */
  request: ExtensionAuthorizationRequest;
  /**
   * Only for display: its name and email are shown, but never sent with the request.
   */
  user: UserAccount;
  /** Where an account is made, with the way back to this page. */
  registerHref: string;
};

/** Asks the user whether the extension may reach an account: the one signed in here, or another. */
export function ExtensionCard({ request, user, registerHref }: ExtensionCardProps) {
  const [useOtherAccount, setUseOtherAccount] = useState(false);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [submitting, setSubmitting] = useState(false);
  const [error, setError] = useState('');

  async function allow() {
    setSubmitting(true);
    setError('');
    // The catch takes in a failed request as well as an address that requestCode turns down. There
    // is no `finally`, because it would free the buttons after a success, too, while the next page
    // is still loading.
    try {
      // Still busy after that: the browser is leaving the page.
      window.location.assign(
        await requestCode(request, useOtherAccount ? { email, password } : null),
      );
    } catch (failure) {
      // The typed credentials are left in their fields, so the user can correct them and try
      // again.
      setError(detailText(failure, texts.failed));
      setSubmitting(false);
    }
  }

  function handleSubmit(event: FormEvent) {
    // Without this the browser would submit the form itself and leave the page.
    event.preventDefault();
    // A form can be submitted with the Enter key, too, so a second request is held back here and
    // not by the look of the button alone.
    if (!submitting) void allow();
  }

  function switchAccount() {
    // Email and password stay in the state, so switching there and back loses nothing, and `allow`
    // sends them only while the other account is chosen. The error goes, since it was about the
    // account just left.
    setUseOtherAccount(!useOtherAccount);
    setError('');
  }

  // For another account the submit button stays disabled until both fields hold something: with an
  // email and an empty password, `!(email && password)` is true.
  return (
    <form className="Panel ExtensionCard" onSubmit={handleSubmit}>
      <header className="ExtensionCard-brand">
        <span className="ExtensionCard-sign">
          <ShieldCheck size={22} aria-hidden />
        </span>
        <div>
          <p className="ExtensionCard-name">{texts.brand}</p>
          <p>{texts.wantsAccess}</p>
        </div>
      </header>
      <h1 className="ScreenTitle ExtensionCard-title">{texts.title}</h1>
      <p className="ExtensionCard-text">{texts.description}</p>

      {useOtherAccount ? (
        <div className="ExtensionCard-fields">
          <AuthField
            id="extension-email"
            label={texts.email}
            type="email"
            placeholder=""
            autoComplete="email"
            icon={Mail}
            value={email}
            onChange={setEmail}
          />
          <AuthField
            id="extension-password"
            label={texts.password}
            type="password"
            placeholder=""
            autoComplete="current-password"
            icon={LockKeyhole}
            value={password}
            onChange={setPassword}
          />
          <p className="ExtensionCard-note">{texts.otherAccountNote}</p>
        </div>
      ) : (
        <div className="ExtensionCard-account">
          <User size={20} aria-hidden />
          <div>
            <p className="ExtensionCard-name Truncate">{user.name}</p>
            <p className="Truncate">{user.email}</p>
          </div>
        </div>
      )}
      {error && <Notice tone="error">{error}</Notice>}

      <div className="ExtensionCard-buttons">
        <Button
          type="submit"
          variant="primary"
          icon={ArrowRight}
          busy={submitting}
          disabled={useOtherAccount && !(email && password)}
        >
          {submitting ? texts.allowing : texts.allow}
        </Button>
        <Button
          disabled={submitting}
          onClick={() => window.location.assign(refusalAddress(request))}
        >
          {texts.refuse}
        </Button>
      </div>
      <footer className="ExtensionCard-footer">
        <Button variant="ghost" icon={KeyRound} disabled={submitting} onClick={switchAccount}>
          {useOtherAccount ? texts.useCurrentAccount : texts.useOtherAccount}
        </Button>
        <Link to={registerHref}>{texts.register}</Link>
      </footer>
    </form>
  );
}
