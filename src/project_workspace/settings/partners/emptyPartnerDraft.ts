export type PartnerDraft = {
  id: string;
  name: string;
  email: string;
  title: string;
  phone: string;
  note: string;
};

/** A partner before anything is filled in. */
export const emptyPartnerDraft = (): PartnerDraft => ({
  id: '',
  name: '',
  email: '',
  title: '',
  phone: '',
  note: '',
});
