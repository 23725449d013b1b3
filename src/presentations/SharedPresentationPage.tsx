import './shared/sharedDeck.css';
import { startTransition, Suspense, useEffect, useState } from 'react';
import { detailText } from '../foundation/api/failures';
import { LanguageFlagMenu } from '../foundation/ui_language/LanguageFlagMenu';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import type { PresentationBundle } from '../foundation/records/presentation';
import { DeckMessage } from './decks/DeckMessage';
import { DeckStage, DeckViewer } from './decks/DeckStage';
import { SharedDeckForm } from './shared/SharedDeckForm';
import { loadSharedDeck, type PresentationShareInfo } from './shared/sharedDeckRequests';
import { sharedPresentationTexts } from './shared/SharedPresentationPage.texts';

type SharedDeck = { info?: PresentationShareInfo; bundle?: PresentationBundle; failure?: unknown };

/** A deck for whoever has its link. */
export const SharedPresentationPage = ({ token }: { token: string }) => (
  // Nothing of one deck can end up in another's.
  <SharedPresentation key={token} token={token} />
);

function SharedPresentation({ token }: { token: string }) {
  const { language } = useLanguage();
  const texts = sharedPresentationTexts[language];
  const [{ info, bundle, failure }, setDeck] = useState<SharedDeck>({});

  useEffect(() => {
    // Slides and engine travel while the server is asked about the deck.
    DeckViewer.preload().catch(() => undefined);
  }, []);

  // Another language asks again, for words of the server that may have changed with it.
  useEffect(() => {
    const request = new AbortController();
    loadSharedDeck(token, request.signal)
      .then((answer) =>
        startTransition(() => setDeck((held) => ({ bundle: held.bundle, ...answer }))),
      )
      .catch((reason: unknown) => {
        // What is on screen, maybe with half a password in it, says more than a reload that failed.
        if (!request.signal.aborted) setDeck((held) => (held.info ? held : { failure: reason }));
      });
    return () => request.abort();
  }, [token, language]);

  const waiting = <DeckMessage isLoading>{texts.loading}</DeckMessage>;
  return (
    // Around both: what is on screen stays until the slides can take its place.
    <Suspense fallback={<main className="SharedDeck">{waiting}</main>}>
      {info && <title>{info.title}</title>}
      {bundle ? (
        <main>
          <DeckStage bundle={bundle} />
        </main>
      ) : (
        <main className="SharedDeck">
          <LanguageFlagMenu />
          {info ? (
            <SharedDeckForm
              token={token}
              info={info}
              language={language}
              onUnlock={(unlocked) => startTransition(() => setDeck({ info, bundle: unlocked }))}
            />
          ) : failure === undefined ? (
            waiting
          ) : (
            <DeckMessage>{detailText(failure, texts.unavailable)}</DeckMessage>
          )}
        </main>
      )}
    </Suspense>
  );
}
