/*
 * Fills the master desk with sample companies, access requests and a log built from the people and
 * projects passed in. The log gathers registrations, top-level projects and deletions, is sorted
 * newest first and only then cut to its limit, so the oldest entries drop out.
 */
import type { AccessRequest } from '../../src/foundation/records/master.ts';
import {
  deletionEntry,
  MasterDesk,
  projectEntry,
  registrationEntry,
} from '../master/MasterDesk.ts';
import type { Person, StoredProject } from '../records.ts';
import { daysAgo } from '../serverTime.ts';

const LOG_LENGTH = 45;

const companies = [
  ['brandt', 'Brandt Logistics', 'Freight and yards between Hamburg and Osaka'],
  ['velmio', 'Velmio', 'The team behind the service'],
  ['osaka-port', '大阪港湾サービス', '港湾荷役と倉庫管理'],
  ['hai-phong', 'Cảng Hải Phòng', null],
] as const;

/** The decided requests of the last weeks; the latest two still wait. */
const askers = 'sam yuki lena kenji vy nadia hana huy ngoc minh yui daisuke'.split(' ');

export function seedMasterDesk(people: Person[], projects: StoredProject[]): MasterDesk {
  const log = [
    ...people.map(registrationEntry),
    ...projects.filter((project) => !project.parent_project_id).map(projectEntry),
    ...people
      .filter(({ standing }) => standing === 'deleted')
      .map((person) => deletionEntry(person, 'Aiko Tanaka', daysAgo(3.2))),
  ].sort(byLatest);

  // The 24 requests go twice round the 12 askers, so request-1 and request-13 have the same one.
  // The first two are pending, those at index 4, 9, 14 and 19 are rejected, and the rest are
  // approved. Each is 2.3 days older than the one before, the last about 53 days.
  const requests = Array.from({ length: 24 }, (_, index): AccessRequest => {
    const asker = people.find(({ id }) => id === askers[index % askers.length])!; // all are seeded
    return {
      id: `request-${index + 1}`,
      name: asker.name,
      email: asker.email,
      type: 'password_reset',
      status: index < 2 ? 'pending' : index % 5 === 4 ? 'rejected' : 'approved',
      created_at: daysAgo(0.08 + index * 2.3),
    };
  });

  return new MasterDesk({
    companies: companies.map(([id, name, description], index) => ({
      id,
      name,
      description,
      created_at: daysAgo(380 + index * 11.3),
    })),
    requests,
    log: log.slice(0, LOG_LENGTH),
    companyManagers: new Set(['tom', 'aiko']),
  });
}

const byLatest = (one: { created_at: string }, other: { created_at: string }) =>
  other.created_at.localeCompare(one.created_at);
