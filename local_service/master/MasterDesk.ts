/*
 * Keeps the administrators' data of a world in memory. New log entries and requests go to the
 * front of their lists, so readers needn't sort them. The note methods leave the wording to the
 * entry builders below, which touch no desk and can be used without one. Companies, requests, log
 * and managers come from the seed, while the lists of deleted things start empty.
 */
import { randomUUID } from 'node:crypto';
import type {
  AccessRequest,
  Company,
  MasterHistoryItem,
} from '../../src/foundation/records/master.ts';
import type { Meeting, Person, StoredProject } from '../records.ts';
import { serverTime } from '../serverTime.ts';

/**
 * The two counts are left out because they are worked out from the people whenever companies are
 * listed.
 */
type StoredCompany = Omit<Company, 'users_count' | 'managers_count'>;

type DeletedProject = {
  project: StoredProject;
  /** The project that took this one with it, and will bring it back. */
  withId: string | null;
};

/** What only the administrators of one world see: companies, requests, the log, and all that was deleted. */
export class MasterDesk {
  /** The latest first, as are all lists here. */
  readonly companies: StoredCompany[];
  readonly requests: AccessRequest[];
  readonly log: MasterHistoryItem[];
  /** By person id. */
  readonly companyManagers: Set<string>;
  readonly deletedProjects: DeletedProject[] = [];
  readonly deletedMeetings: Meeting[] = [];

  /**
   * The seed's arrays and set are kept, not copied, so changes made through the desk also show in
   * the seed.
   */
  constructor(seed: Pick<MasterDesk, 'companies' | 'requests' | 'log' | 'companyManagers'>) {
    this.companies = seed.companies;
    this.requests = seed.requests;
    this.log = seed.log;
    this.companyManagers = seed.companyManagers;
  }

  noteRegistration(person: Person) {
    this.log.unshift(registrationEntry(person));
  }

  /**
   * The administrator's name goes into the entry as text, so a later change of name doesn't alter
   * the log.
   */
  noteDeletion(person: Person, administrator: Person) {
    this.log.unshift(deletionEntry(person, administrator.name, serverTime()));
  }

  noteProject(project: StoredProject) {
    this.log.unshift(projectEntry(project));
  }

  /** Whoever asks twice still waits once. */
  requestPassword({ name, email }: Person) {
    // Looks at status and email but not at the type, so any pending request of this email prevents
    // another. A settled request doesn't.
    const isWaiting = (request: AccessRequest) =>
      request.status === 'pending' && request.email === email;
    if (this.requests.some(isWaiting)) return;
    this.requests.unshift({
      id: randomUUID(),
      name,
      email,
      type: 'password_reset',
      status: 'pending',
      created_at: serverTime(),
    });
  }
}

/**
 * Dated by the person's own created_at, not by the moment of the call. Any standing other than
 * "pending" is logged as "enabled", and the entry doesn't follow later changes.
 */
export const registrationEntry = (person: Person): MasterHistoryItem => ({
  type: 'user',
  id: person.id,
  title: `User registered: ${person.name}`,
  subtitle: person.email,
  status: person.standing === 'pending' ? 'pending' : 'enabled',
  created_at: person.created_at,
});

/**
 * The time is passed in because a person carries no time of deletion. The Vietnamese texts say
 * that the user was deleted and by whom.
 */
export const deletionEntry = (
  person: Pick<Person, 'id' | 'name' | 'email'>,
  administratorName: string,
  time: string,
): MasterHistoryItem => ({
  type: 'user',
  id: person.id,
  title: `Đã xóa user: ${person.name}`,
  subtitle: `${person.email} · Người xóa: ${administratorName}`,
  status: 'deleted',
  created_at: time,
});

/**
 * Dated by the project's creation. A project without a status gets an empty text.
 */
export const projectEntry = (project: StoredProject): MasterHistoryItem => ({
  type: 'project',
  id: project.id,
  title: `Project created: ${project.name}`,
  subtitle: 'Project workspace',
  status: project.status ?? '',
  created_at: project.created_at,
});
