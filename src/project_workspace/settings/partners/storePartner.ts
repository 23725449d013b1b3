import { apiClient } from '../../../foundation/api/apiClient';
import { addRow } from '../../../foundation/lists/addRow';
import { changeRow } from '../../../foundation/lists/changeRow';
import { holdsFields } from '../../../foundation/records/holdsFields';
import type { ProjectPartner } from '../../../foundation/records/project';
import { type PartnerFields, partnersPath } from './partners';

/** Adds a partner, or changes these fields of `partner`. */
export async function storePartner(
  projectId: string,
  fields: PartnerFields,
  partner?: ProjectPartner,
): Promise<void> {
  const path = partnersPath(projectId);
  if (partner) {
    // The server wants the name each time, and a colleague may have changed it.
    const name = fields.name ?? (await readPartner(path, partner.id))?.name ?? partner.name;
    await changeRow<ProjectPartner>(path, partner.id, { ...fields, name });
    return;
  }
  await addRow<ProjectPartner>(path, fields, { isSame: (row) => holdsFields(row, fields) });
}

async function readPartner(path: string, partnerId: string) {
  const { data } = await apiClient.get<readonly ProjectPartner[]>(path, { fresh: true });
  return data.find(({ id }) => id === partnerId);
}
