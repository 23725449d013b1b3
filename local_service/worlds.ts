/*
 * Keeps worlds by name for as long as the process runs. The first request for a name seeds a
 * world, and later ones get the same object, with all changes made to it meanwhile.
 */
import { GuestDesk } from './guest/GuestDesk.ts';
import { ReadAloudDesk } from './readAloud/ReadAloudDesk.ts';
import { seedMasterDesk } from './seed/master.ts';
import { seedNotifications } from './seed/notifications.ts';
import { seedPeople } from './seed/people.ts';
import { seedProjects } from './seed/projects.ts';
import { SpeechDesk } from './speech/SpeechDesk.ts';
import { Tokens } from './tokens.ts';
import { WorkClock } from './WorkClock.ts';
import type { World } from './world.ts';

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

/**
 * Builds new lists, maps and desks each time, so that worlds don't share them. People and projects
 * come first because the master desk is seeded from the very lists that the world keeps.
 */
function seedWorld(): World {
  const { people, passwords } = seedPeople();
  const projects = seedProjects();
  return {
    people,
    passwords,
    projects,
    master: seedMasterDesk(people, projects),
    meetingContents: new Map(),
    plans: new Map(),
    summariesToSkip: 0,
    notifications: seedNotifications(),
    tokens: new Tokens(),
    pushDevices: [],
    pictures: new Map(),
    qrLogins: [],
    speech: new SpeechDesk(),
    readAloud: new ReadAloudDesk(),
    guests: new GuestDesk(),
    work: new WorkClock(),
    rules: [],
    journal: [],
  };
}
