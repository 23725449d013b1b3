/** What can be written about a partner: these fields are edited, sent and searched. */
export const partnerFields = ['name', 'title', 'email', 'phone', 'note'] as const;

export type PartnerField = (typeof partnerFields)[number];

export type PartnerDraft = Record<'id' | PartnerField, string>;

/** A partner before anything is filled in. */
export const emptyPartnerDraft = (): PartnerDraft => ({
  id: '',
  name: '',
  email: '',
  title: '',
  phone: '',
  note: '',
});
