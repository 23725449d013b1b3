/*
 * Holds the English wording of the policy as a function that puts the operator's name into it. The
 * result is plain data in the shape of `PrivacyText`: `nav` goes to the table of contents, while
 * titles and bodies go to `PrivacySections`. React shows the strings as they are, so markup
 * written into them would appear as text.
 */
import type { PrivacyText } from './PrivacyText';

/**
 * The number in each title is written by hand and has to match the section's place in
 * `privacyAnchors`: `retention` is seventh there and begins with "7." here. A section put in
 * between means renumbering the later ones in every language. Labels of list items and the callout
 * bring their own colon, but `emailLabel` and `websiteLabel` do not, as the renderer adds it.
 * `requestLead` ends without a space and `requestTail` begins with the full stop, because the
 * e-mail address is set between them. `updated` is fixed text too, to be edited along with the
 * policy, since section 10 points readers to it.
 */
export const en = (operator: string): PrivacyText => ({
  back: 'Back to Velmio',
  title: 'Privacy Policy',
  summary: `This policy explains how ${operator} collects, uses, shares, protects and deletes data when you use Velmio on the web or on a mobile device.`,
  updated: 'Effective date and last updated: August 22, 2026',
  tocTitle: 'Contents',
  tocAria: 'Privacy policy contents',
  sections: {
    scope: {
      nav: 'Scope',
      title: '1. What this policy covers',
      paragraphs: [
        `This policy covers the Velmio service with its Android, iOS and web apps. ${operator} is responsible for the processing of personal data described here.`,
        `If an organization gave you your account, it manages its workspace, members and content under its agreement with ${operator}. Please ask that organization first about how it uses your data.`,
      ],
    },
    data: {
      nav: 'Data we process',
      title: '2. The data we process',
      intro: 'What we process depends on how you use Velmio:',
      items: [
        {
          label: 'Account and contact data:',
          text: 'your name, email address, profile picture, organization, role and sign-in details.',
        },
        {
          label: 'Audio and meeting data:',
          text: 'recordings that you start or upload, transcripts, translations, speaker names, notes and summaries.',
        },
        {
          label: 'Work content:',
          text: 'projects, documents, tasks, schedules, contributions, presentations, comments and questions to the assistant.',
        },
        {
          label: 'Technical data:',
          text: 'IP address, device and browser type, app version, language, notification token, and logs of errors and access.',
        },
        {
          label: 'Data on your device:',
          text: 'your session, preferences, a cache, and offline recordings that have not been uploaded or deleted yet.',
        },
      ],
    },
    purpose: {
      nav: 'How we use data',
      title: '3. Why we use data',
      intro: 'We use this data to:',
      items: [
        { text: 'create and manage accounts, and sign you in;' },
        {
          text: 'record meetings, recognize speech, and produce transcripts, translations, summaries and analyses that you ask for;',
        },
        { text: 'run projects, documents, memberships, sharing and downloads;' },
        { text: 'keep your devices in step and send you notices about the service;' },
        { text: 'protect the service, prevent abuse, solve problems and give support;' },
        { text: 'meet legal duties and keep the service reliable.' },
      ],
    },
    audio: {
      nav: 'Microphone and recordings',
      title: '4. Microphone and recordings',
      paragraphs: [
        'Velmio uses the microphone only in a recording that you start. Recordings made offline stay on your device until they have been uploaded and processed, or until you delete them.',
        'You can withdraw the microphone permission at any time in your phone’s settings. Velmio then can’t record until you allow it again.',
      ],
      calloutLabel: 'Before you record:',
      calloutText:
        'tell everyone who takes part, and obtain their consent where the law requires it. This is the duty of the person who records.',
    },
    sharing: {
      nav: 'Sharing',
      title: '5. When we share data',
      intro: 'We share data only in these cases:',
      items: [
        {
          label: 'At your direction:',
          text: 'with members of your projects, and with people to whom you give a link or a file.',
        },
        {
          label: 'With service providers:',
          text: 'who run infrastructure, storage, speech recognition, translation and AI functions for us, as far as their task requires.',
        },
        {
          label: 'For support and operations:',
          text: 'with authorized people who are bound to confidentiality.',
        },
        {
          label: 'For legal reasons:',
          text: 'when the law or a valid order requires it, or to protect the rights and safety of people.',
        },
      ],
      outro: 'We do not sell personal data for advertising.',
    },
    security: {
      nav: 'Security',
      title: '6. How we protect data',
      paragraphs: [
        'We protect data by encrypted transmission, access control and authorization. No system is perfectly safe, so we can’t give an absolute guarantee.',
        'Keep your password and devices safe, don’t share your sign-in details, and tell us at once if you suspect that somebody else is using your account.',
      ],
    },
    retention: {
      nav: 'Retention and deletion',
      title: '7. How long we keep data, and how it is deleted',
      paragraphs: [
        'We keep data for as long as it is needed for the service, for the agreement with your organization or by law. Where the app offers it, you can delete content yourself.',
        'Copies of shared content that others have already downloaded remain with them.',
      ],
      deleteTitle: 'Deleting your account',
      deleteSelfService:
        'You can delete an active account yourself on the profile screen, by confirming with your password. If your account has not been activated yet, use the delete link in the message after registration, or in the sign-in error for a disabled account.',
      deleteResult:
        'Deletion ends sign-in at once and frees your email address for a new registration. Records that the law or the shared history of other members needs are retained.',
    },
    rights: {
      nav: 'Your rights',
      title: '8. Your rights and choices',
      paragraph:
        'Depending on the law that applies to you, you may ask for access to your data, for correction, a copy, restriction or deletion. You control the microphone permission, notifications and the data on your device yourself.',
      requestLead: 'Send requests to',
      requestTail: '. We may need to verify your identity first.',
    },
    children: {
      nav: 'Children',
      title: '9. Children',
      paragraph: `Velmio is meant for people who are legally able to use it. If you believe that a child has given us data without valid consent, please contact ${operator}.`,
    },
    changes: {
      nav: 'Changes',
      title: '10. Changes to this policy',
      paragraph:
        'We may change this policy. The date of the latest update stands at the top of this page. We may announce material changes in the app or through another suitable channel.',
    },
    contact: {
      nav: 'Contact',
      title: '11. Contact',
      intro:
        'For questions about privacy, requests about your rights, or the deletion of an account, contact:',
      emailLabel: 'Email',
      websiteLabel: 'Website',
    },
  },
});
