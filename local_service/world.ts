import type { UserAccount } from '../src/foundation/records/account.ts';
import type { JournalEntry } from './journal.ts';
import type { PushDevice, StoredNotification } from './notifications.ts';
import type { StoredProject } from './projects.ts';
import type { QrLogin } from './qrLogins.ts';
import type { Rule } from './rules.ts';
import { seedNotifications } from './seed/notifications.ts';
import { seedPeople } from './seed/people.ts';
import { seedProjects } from './seed/projects.ts';
import { SpeechDesk } from './speech/SpeechDesk.ts';
import { Tokens } from './tokens.ts';

export type Person = UserAccount & {
  /** A "pending" account waits for an administrator; a "deleted" one can be restored by one. */
  standing: 'active' | 'pending' | 'deleted';
  mustChangePassword: boolean;
};

/** All that the service remembers for one visitor or one test; no world sees another. */
export type World = {
  people: Person[];
  /** By person id, apart from the records that are sent out. */
  passwords: Map<string, string>;
  tokens: Tokens;
  /** The latest first. */
  projects: StoredProject[];
  /** The latest first. */
  notifications: StoredNotification[];
  pushDevices: PushDevice[];
  qrLogins: QrLogin[];
  speech: SpeechDesk;
  rules: Rule[];
  journal: JournalEntry[];
};

/** The cookie or header that names a visitor's world. */
export const worldKey = 'velmio-world';

const worlds = new Map<string, World>();

export function worldNamed(name = 'default'): World {
  const existing = worlds.get(name);
  if (existing) return existing;
  const world = seedWorld();
  worlds.set(name, world);
  return world;
}

const seedWorld = (): World => ({
  ...seedPeople(),
  projects: seedProjects(),
  notifications: seedNotifications(),
  tokens: new Tokens(),
  pushDevices: [],
  qrLogins: [],
  speech: new SpeechDesk(),
  rules: [],
  journal: [],
});

export function findPersonByEmail(world: World, email: string) {
  return world.people.find((person) => person.email.toLowerCase() === email.toLowerCase());
}
