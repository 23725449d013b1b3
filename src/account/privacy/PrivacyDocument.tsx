/*
 * Shows the privacy policy as a page of its own, in a language and with a way back that are both
 * worked out from the address. The chosen text feeds the table of contents and the sections, and
 * both take their ids from `privacyAnchors`, so the links and their targets agree. Two effects act
 * outside the component's own markup: one scrolls to the place named in the address, the other
 * replaces the page description until the page is left.
 */
import { useEffect, useLayoutEffect, useMemo } from 'react';
import { Link, useSearchParams } from 'react-router';
import './privacy.css';
import { privacyContact } from '../../foundation/config';
import {
  resolvePrivacyLanguage,
  resolvePrivacyReturnTo,
} from '../../foundation/navigation/PrivacyPolicyLink';
import { holdScroll } from '../../foundation/navigation/holdScroll';
import { phonePlatform } from '../../foundation/phone/platform';
import { useAuthContext } from '../../foundation/session/AuthProvider';
import { ArrowLeft, ShieldCheck } from '../../foundation/widgets/icons';
import { markAround } from '../../foundation/widgets/markAround';
import { privacyAnchors, privacyDocuments } from './privacyDocuments';
import { ContactEmail, PrivacySections } from './PrivacySections';
import { PrivacyTableOfContents } from './PrivacyTableOfContents';
import type { PrivacySectionKey } from './PrivacyText';

/**
 * Made once for the module, because React detaches and reattaches a ref function whenever it gets
 * a different one; made inside the component, it would do so on each render.
 */
const markPage = markAround(':root', 'data-privacy');

/** Only the app goes by the device's languages: a browser's policy is English unless a link says else. */
function deviceLanguages(): readonly string[] {
  if (!phonePlatform()) return [];
  // An empty list falls back to the single language: [] with "vi" gives ["vi"].
  return navigator.languages.length > 0 ? navigator.languages : [navigator.language];
}

/** The policy in the language that its link asks for. */
export function PrivacyDocument() {
  const [query] = useSearchParams();
  const { isAuthenticated } = useAuthContext();
  // `l` is null when the link names no language; the device's list is then what is left to go by.
  const language = resolvePrivacyLanguage(query.get('l'), deviceLanguages());
  // The texts are built once when their module loads, so the same language gives the same object
  // on every render. The memo below relies on that.
  const text = privacyDocuments[language];
  // The value from the address is not used as a link itself: both links back take the result of
  // this call, which also depends on whether the reader is signed in.
  const backTo = resolvePrivacyReturnTo(query.get('returnTo'), isAuthenticated);
  // The table of contents needs the same list object while the language stays, and without the
  // memo each render would make a new one. In English the first pair is ["pham-vi", "Scope"];
  // another language changes the label but not the id.
  const tocSections = useMemo(
    () =>
      Object.entries(privacyAnchors).map(
        // The keys of the table of anchors.
        ([key, id]) => [id, text.sections[key as PrivacySectionKey].nav] as const,
      ),
    [text],
  );
  useNamedPlace();
  // Runs once after mounting, and the function it returns runs on leaving. The empty list is right
  // because nothing from the component is read.
  useEffect(describePage, []);

  // `lang` covers the whole page, so that screen readers pronounce the policy in its own language.
  // Both links replace the history entry, so the browser's Back does not return to the policy
  // afterwards.
  return (
    <div ref={markPage} className="PrivacyDocument" lang={language}>
      <title>Privacy Policy | Velmio</title>
      <header className="PrivacyDocument-header">
        <Link className="PrivacyDocument-brand" to={backTo} replace>
          Velmio
        </Link>
        <Link className="PrivacyDocument-back" to={backTo} replace>
          <ArrowLeft size={16} aria-hidden />
          {text.back}
        </Link>
      </header>
      <main className="PrivacyDocument-main">
        <section className="PrivacyDocument-intro" aria-labelledby="privacy-title">
          <span className="PrivacyDocument-shield">
            <ShieldCheck size={24} aria-hidden />
          </span>
          <p className="PrivacyDocument-eyebrow">{privacyContact.operatorName} · Velmio</p>
          <h1 id="privacy-title">{text.title}</h1>
          <p className="PrivacyDocument-summary">{text.summary}</p>
          <p className="PrivacyDocument-updated">{text.updated}</p>
        </section>
        <PrivacyTableOfContents
          sections={tocSections}
          title={text.tocTitle}
          ariaLabel={text.tocAria}
        />
        <article className="PrivacyDocument-article">
          <PrivacySections sections={text.sections} />
        </article>
      </main>
      <footer className="PrivacyDocument-footer">
        <p>{privacyContact.footerNotice}</p>
        <ContactEmail />
      </footer>
    </div>
  );
}

/** Until the reader leaves; a second description beside the app's own would not be read. */
function describePage() {
  const description = document.querySelector<HTMLMetaElement>('meta[name="description"]');
  // Without the tag nothing is changed, and there is nothing to undo.
  if (!description) return;
  // Read before the next line overwrites it; the cleanup writes this value back.
  const { content } = description;
  description.content = `How ${privacyContact.operatorName} handles personal data in Velmio.`;
  return () => {
    description.content = content;
  };
}

/** The browser looks for the address's anchor before the page is drawn, and finds nothing. */
function useNamedPlace() {
  // A layout effect runs when the sections are already in the document but before the browser
  // paints, so the top of the page does not flash up first. It runs at mounting only; later clicks
  // on the contents are ordinary anchor links.
  useLayoutEffect(() => {
    // "#luu-tru" gives "luu-tru". An address without an anchor finds no element, and the page
    // stays where it is.
    const place = document.getElementById(window.location.hash.slice(1));
    // What `holdScroll` returns is passed on to React as the effect's cleanup.
    if (place) return holdScroll(() => place.scrollIntoView());
  }, []);
}
