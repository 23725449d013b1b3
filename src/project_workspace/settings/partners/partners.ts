import { projectPath } from '../../../foundation/api/paths';
import type { ProjectPartner } from '../../../foundation/records/project';
import { foldSearchText } from '../../../foundation/text/foldSearchText';
import { type PartnerDraft, type PartnerField, partnerFields } from './emptyPartnerDraft';

export const partnersPath = (projectId: string) => `${projectPath(projectId)}/partners`;

/** What a partner can be filtered by: having this at all. */
export type PartnerFilter = 'all' | 'email' | 'phone' | 'note';

/** All fields are searched as one text, so that a name and a title find somebody together. */
export function filterPartners(
  partners: readonly ProjectPartner[],
  { search, filter }: { search: string; filter: PartnerFilter },
): readonly ProjectPartner[] {
  const wanted = foldSearchText(search.trim());
  return partners.filter((partner) => {
    if (filter !== 'all' && !partner[filter]) return false;
    const texts = partnerFields.map((field) => partner[field]);
    const words = texts.filter(Boolean).join(' ');
    return foldSearchText(words).includes(wanted);
  });
}

export type PartnerFields = Partial<Record<PartnerField, string>>;

/**
 * What was filled in or changed; a colleague may have changed the rest. A field that was emptied is
 * sent empty, or the record would keep it.
 */
export const partnerChanges = (draft: PartnerDraft, partner?: ProjectPartner): PartnerFields =>
  Object.fromEntries(
    partnerFields
      .map((field) => [field, draft[field].trim()] as const)
      .filter(([field, text]) => text !== (partner?.[field] ?? '')),
  );
