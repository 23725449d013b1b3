type Titled = {
  /** Its short name in the table of contents. */
  nav: string;
  /** Begins with the section's number. */
  title: string;
};

type Labelled = { label: string; text: string };

/** The policy in one language. */
export type PrivacyText = {
  back: string;
  title: string;
  summary: string;
  updated: string;
  tocTitle: string;
  tocAria: string;
  sections: {
    scope: Titled & { paragraphs: string[] };
    data: Titled & { intro: string; items: Labelled[] };
    purpose: Titled & { intro: string; items: { text: string }[] };
    audio: Titled & { paragraphs: string[]; calloutLabel: string; calloutText: string };
    sharing: Titled & { intro: string; items: Labelled[]; outro: string };
    security: Titled & { paragraphs: string[] };
    retention: Titled & {
      paragraphs: string[];
      deleteTitle: string;
      deleteSelfService: string;
      deleteResult: string;
    };
    /** The contact e-mail stands between `requestLead` and `requestTail`. */
    rights: Titled & { paragraph: string; requestLead: string; requestTail: string };
    children: Titled & { paragraph: string };
    changes: Titled & { paragraph: string };
    contact: Titled & { intro: string; emailLabel: string; websiteLabel: string };
  };
};

export type PrivacySectionKey = keyof PrivacyText['sections'];
