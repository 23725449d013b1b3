/*
 * Reads an authorization request from the query and shows one of three things: a notice that the
 * request is invalid, a spinner while the session is loading or missing, or the card that asks the
 * user. A visitor who isn't signed in is sent to the login page, and the address of this page goes
 * along with its full query, so that the request isn't lost on the way.
 */
import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import './extension/extension.css';
import { useRouter } from '../foundation/navigation/useRouter';
import { useAuth } from '../foundation/session/useAuth';
import { Spinner } from '../foundation/widgets/Spinner';
import { ExtensionCard } from './extension/ExtensionCard';
import { extensionTexts as texts } from './extension/ExtensionCard.texts';
import { parseExtensionAuthorizationRequest } from './extension/parseExtensionAuthorizationRequest';

/** Where the browser's extension asks for access to an account. */
export function ExtensionAuthorizePage() {
  const [query] = useSearchParams();
  const { user, isLoading, isAuthenticated } = useAuth();
  const router = useRouter();
  const request = parseExtensionAuthorizationRequest(query);
  // The whole address is encoded as one value, so that its own ? and & don't end the `next`
  // parameter: `?state=a&x=b` travels as `%3Fstate%3Da%26x%3Db`.
  const next = encodeURIComponent(`/extension/authorize?${query.toString()}`);

  useEffect(() => {
    // While the session loads, `isAuthenticated` says nothing yet; without the first check a
    // signed-in user could be sent to the login page.
    if (!isLoading && !isAuthenticated) router.replace(`/auth/login?next=${next}`);
  }, [isLoading, isAuthenticated, next, router]);

  return (
    <main className="ExtensionAuthorizePage" lang="vi">
      <title>{texts.title}</title>
      {!request ? (
        <section className="Panel ExtensionCard">
          <h1 className="ScreenTitle ExtensionCard-title">{texts.invalidTitle}</h1>
          <p className="ExtensionCard-text">{texts.invalidText}</p>
        </section>
      ) : isLoading || !isAuthenticated || !user ? (
        <Spinner size={28} label={texts.loading} />
      ) : (
        <ExtensionCard request={request} user={user} registerHref={`/auth/register?next=${next}`} />
      )}
    </main>
  );
}
