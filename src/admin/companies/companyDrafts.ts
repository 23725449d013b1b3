import type { Company } from '../../foundation/records/master';
import { DraftStore } from '../../foundation/stores/DraftStore';

export type CompanyFields = Pick<Company, 'name' | 'description'>;

type TypedCompany = { name: string; description: string };

export type CompanyDraft = {
  /** As the fields were at first. */
  opened: TypedCompany;
  typed: TypedCompany;
  isSaving: boolean;
};

const nothing = { name: '', description: '' };
export const noDraft: CompanyDraft = { opened: nothing, typed: nothing, isSaving: false };

/**
 * What is being typed about a company, by its id, or by `newCompany`. It is still there after a look at
 * another panel, or at another page of the list. From there the browser asks only about a new company:
 * others may have deleted the row of an old one.
 */
export const companyDrafts = new DraftStore<CompanyDraft>(
  (draft) => draft.opened === nothing && Object.keys(companyEdits(draft)).length > 0,
);
export const newCompany = 'new';

/** What was typed, as it is sent. */
export const companyFields = ({ name, description }: TypedCompany): CompanyFields => ({
  name: name.trim(),
  description: description.trim() || null,
});

/** The fields that were changed on purpose; other administrators may have changed the rest. */
export function companyEdits({ opened, typed }: CompanyDraft): Partial<CompanyFields> {
  const before: Record<string, unknown> = companyFields(opened);
  const now = Object.entries(companyFields(typed));
  return Object.fromEntries(now.filter(([field, text]) => text !== before[field]));
}

/** One row at a time: what was typed into another is dropped. */
export function editCompany({ id, name, description }: Company): void {
  companyDrafts.removeWhere((_draft, key) => key !== newCompany);
  const opened = { name, description: description ?? '' };
  companyDrafts.set(id, { opened, typed: opened, isSaving: false });
}

export function typeCompany(key: string, change: Partial<TypedCompany>): void {
  const draft = companyDrafts.get(key) ?? noDraft;
  companyDrafts.set(key, { ...draft, typed: { ...draft.typed, ...change } });
}

/** `send` tells whether the server took it. A refused draft stays, and so does what was typed meanwhile. */
export async function sendCompany(
  key: string,
  draft: CompanyDraft,
  send: () => Promise<boolean>,
): Promise<void> {
  companyDrafts.set(key, { ...draft, isSaving: true });
  const isSent = await send();
  const now = companyDrafts.get(key);
  if (isSent && now?.typed === draft.typed) companyDrafts.remove(key);
  else if (now) companyDrafts.set(key, { ...now, isSaving: false });
}
