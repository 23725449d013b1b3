import type { ProjectPartner } from '../../src/foundation/records/project.ts';
import type { ProjectHoldings } from '../records.ts';

/** What a new project starts with. */
export const emptyHoldings = (): ProjectHoldings & { client_contacts: ProjectPartner[] } => ({
  client_contacts: [],
  meetings: [],
  decisions: {},
  documents: [],
  contributions: [],
  summaries: [],
  decks: [],
  designs: [],
  history: [],
  mutes: {},
});
