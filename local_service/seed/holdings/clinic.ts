import type { HoldingsSeed } from './HoldingsSeed.ts';

/** Here the sample account is a plain member. */
export const clinic: HoldingsSeed = {
  documents: [
    {
      name: 'Intake form, second draft.docx',
      description: 'Down from four pages to one and a half',
      by: 'lena',
      day: 1,
      text: `Patients give their address only when it has changed.
Allergies stand at the top, in a box of their own.
May relatives fill in the form beforehand?
`,
    },
    {
      name: 'Questions asked twice.csv',
      by: 'tom',
      day: 6,
      text: 'question,reception,treatment room\nAllergies,yes,yes\nInsurance,yes,yes\nMedicine,no,yes\n',
    },
    {
      name: 'Hand-over between rooms.md',
      by: 'sam',
      day: 15,
      text: 'Reception calls the patient by number, never by name.\nThe form travels ahead of the patient.\n',
    },
  ],
  contributions: [
    {
      title: 'Larger type on the tablet',
      body: 'Two of ten patients asked for help because they could not read the form.',
      by: 'tom',
      day: 2,
      status: 'open',
      comments: [['lena', 1.5, 'How large is large enough? 20 points?']],
    },
    {
      title: 'A pen that works on wet screens',
      body: 'Hands are often wet from the disinfectant.',
      by: 'kenji',
      day: 9,
      status: 'open',
    },
  ],
  summaries: [
    {
      title: 'Intake in one and a half pages',
      by: 'lena',
      day: 3,
      text: '## Overview\n\nThe form is down from four pages to one and a half. Nothing is asked twice any more except allergies, on purpose.',
    },
  ],
  partners: [
    {
      name: 'Dr. Ingrid Solheim',
      email: 'solheim@fjordclinic.example',
      title: 'Head of day clinic',
    },
  ],
  decisions: ['The new form is tried in two rooms from Monday on.'],
  events: [],
};
