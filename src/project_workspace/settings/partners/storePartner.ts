import { apiClient } from '../../../foundation/api/apiClient';
import { turnLimits } from '../../../foundation/api/turnLimits';
import { writeOrFind } from '../../../foundation/api/writeOrFind';
import { postOnce } from '../../../foundation/lists/postOnce';
import { changeServerList } from '../../../foundation/lists/serverLists';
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
  if (!partner) {
    await changeServerList<ProjectPartner, Partial<ProjectPartner> | null>(
      path,
      () => postOnce<ProjectPartner>(path, fields, { isSame: (row) => holdsFields(row, fields) }),
      (rows, answer) => (answer?.id ? [...rows, { name: '', ...fields, id: answer.id }] : rows),
    );
    return;
  }

  const read = async () => {
    const options = { ...turnLimits, fresh: true };
    const { data } = await apiClient.get<readonly ProjectPartner[]>(path, options);
    return data.find(({ id }) => id === partner.id);
  };
  await changeServerList<ProjectPartner, PartnerFields>(
    path,
    async () => {
      // The server wants the name each time, and a colleague may have changed it.
      const name = fields.name ?? (await read())?.name ?? partner.name;
      const sent = { ...fields, name };
      const address = `${path}/${encodeURIComponent(partner.id)}`;
      return writeOrFind(
        async () => {
          await apiClient.patch(address, sent, turnLimits);
          return sent;
        },
        async () => (holdsFields(await read(), fields) ? sent : undefined),
      );
    },
    (rows, sent) => rows.map((row) => (row.id === partner.id ? { ...row, ...sent } : row)),
  );
}
