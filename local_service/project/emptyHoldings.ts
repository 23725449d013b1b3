import type { Partner, ProjectHoldings } from '../records.ts';

/** What a new project starts with. */
export const emptyHoldings = (): ProjectHoldings & { client_contacts: Partner[] } => ({
  client_contacts: [],
  meetings: [],
  history: [],
  mutes: {},
});
