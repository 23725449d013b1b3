import type {
  JournalEntry,
  MeetingContents,
  Person,
  PushDevice,
  QrLogin,
  StoredNotification,
  StoredProject,
} from './records.ts';
import type { GuestDesk } from './guest/GuestDesk.ts';
import type { MasterDesk } from './master/MasterDesk.ts';
import type { PlanShelf } from './plan/planRecords.ts';
import type { ReadAloudDesk } from './readAloud/ReadAloudDesk.ts';
import type { Rule } from './rules.ts';
import type { SpeechDesk } from './speech/SpeechDesk.ts';
import type { Tokens } from './tokens.ts';
import type { WorkClock } from './WorkClock.ts';

/** All that the service remembers for one visitor or one test; no world sees another. */
export type World = {
  people: Person[];
  /** By person id, apart from the records that are sent out. */
  passwords: Map<string, string>;
  tokens: Tokens;
  /** The latest first. */
  projects: StoredProject[];
  /** By meeting id; of a seeded meeting from the moment when somebody first asks for it. */
  meetingContents: Map<string, MeetingContents>;
  /** By project id, from the moment when somebody first asks for it. */
  plans: Map<string, PlanShelf>;
  /** So many times, the next summary of a meeting isn't written. */
  summariesToSkip: number;
  /** The latest first. */
  notifications: StoredNotification[];
  pushDevices: PushDevice[];
  /** What people uploaded to be looked at, by the last part of its address. */
  pictures: Map<string, { type: string; bytes: ArrayBuffer }>;
  qrLogins: QrLogin[];
  master: MasterDesk;
  speech: SpeechDesk;
  readAloud: ReadAloudDesk;
  guests: GuestDesk;
  /** Runs while documents are read and summaries written. */
  work: WorkClock;
  rules: Rule[];
  journal: JournalEntry[];
};

export function findPersonByEmail(world: World, email: string) {
  return world.people.find((person) => person.email.toLowerCase() === email.toLowerCase());
}
