/*
 * Turns the plain strings of one language into the body of the policy. `PrivacySections` first
 * builds the content of each section under its key, then walks through `privacyAnchors` and sets
 * each content below its title, in a section with the matching id. Contact details come from the
 * configuration and not from the translated texts, so they are the same in every language.
 */
import type { ReactNode } from 'react';
import { privacyContact } from '../../foundation/config';
import { accountDeletionAnchor, privacyAnchors } from './privacyDocuments';
import type { PrivacySectionKey, PrivacyText } from './PrivacyText';

/**
 * The text itself is the key, so no paragraph may occur twice in one list.
 */
const paragraphsOf = (texts: string[]) => texts.map((text) => <p key={text}>{text}</p>);

/**
 * The label is optional because the purposes come without one; the space then left at the start of
 * the item is collapsed by the browser. The text is the key here as well, so the items of a list
 * have to differ.
 */
const listOf = (items: { label?: string; text: string }[]) => (
  <ul>
    {items.map(({ label, text }) => (
      <li key={text}>
        {label && <strong>{label}</strong>} {text}
      </li>
    ))}
  </ul>
);

/**
 * Used by two sections here and by the page's footer.
 */
export const ContactEmail = () => (
  <a href={`mailto:${privacyContact.contactEmail}`}>{privacyContact.contactEmail}</a>
);

/** The eleven sections of the policy. */
export function PrivacySections({ sections }: { sections: PrivacyText['sections'] }) {
  const { data, purpose, audio, sharing, retention, rights, contact } = sections;
  // The record type demands content for every section key, so a section added to `PrivacyText`
  // does not compile until it has an entry here. The order of the entries has no effect on the
  // page. In `rights`, the tail follows the address without a space, since JSX drops the line
  // break between them; the translations therefore begin it with their own punctuation. The
  // heading on deletion carries an id of its own, so that a link can lead straight to it inside
  // the retention section.
  const contents: Record<PrivacySectionKey, ReactNode> = {
    scope: paragraphsOf(sections.scope.paragraphs),
    data: (
      <>
        <p>{data.intro}</p>
        {listOf(data.items)}
      </>
    ),
    purpose: (
      <>
        <p>{purpose.intro}</p>
        {listOf(purpose.items)}
      </>
    ),
    audio: (
      <>
        {paragraphsOf(audio.paragraphs)}
        <p className="PrivacyDocument-callout">
          <strong>{audio.calloutLabel}</strong> {audio.calloutText}
        </p>
      </>
    ),
    sharing: (
      <>
        <p>{sharing.intro}</p>
        {listOf(sharing.items)}
        <p>{sharing.outro}</p>
      </>
    ),
    security: paragraphsOf(sections.security.paragraphs),
    retention: (
      <>
        {paragraphsOf(retention.paragraphs)}
        <h3 id={accountDeletionAnchor}>{retention.deleteTitle}</h3>
        <p>{retention.deleteSelfService}</p>
        <p>{retention.deleteResult}</p>
      </>
    ),
    rights: (
      <>
        <p>{rights.paragraph}</p>
        <p>
          {rights.requestLead} <ContactEmail />
          {rights.requestTail}
        </p>
      </>
    ),
    children: <p>{sections.children.paragraph}</p>,
    changes: <p>{sections.changes.paragraph}</p>,
    contact: (
      <>
        <p>{contact.intro}</p>
        <address className="PrivacyDocument-contact">
          <strong>{privacyContact.operatorName}</strong>
          <br />
          {contact.emailLabel}: <ContactEmail />
          <br />
          {contact.websiteLabel}:{' '}
          <a href={privacyContact.websiteAddress} target="_blank" rel="noopener noreferrer">
            {privacyContact.websiteDisplayText}
          </a>
        </address>
      </>
    ),
  };
  // The table of anchors gives the order.
  return (Object.keys(privacyAnchors) as PrivacySectionKey[]).map((key) => (
    <section key={key} id={privacyAnchors[key]}>
      <h2>{sections[key].title}</h2>
      {contents[key]}
    </section>
  ));
}
