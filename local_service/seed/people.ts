/*
 * Fills in a short list of people with common defaults and gives them a shared password.
 * `seedPeople` builds the records first and then takes the ids for the password map from them.
 */
import type { Person } from '../records.ts';
import { portraitPath } from './portraits.ts';
import { daysAgo } from '../serverTime.ts';

/**
 * Replaces the address that would otherwise be formed from the id.
 */
export const sampleEmail = 'tom@brandt.example';
/**
 * Also given to people whose standing is pending or deleted, so their sign-in is not decided by a
 * missing password.
 */
export const samplePassword = 'velmio-demo';

/**
 * Only id and name are required; whatever else a seed states wins over the default, even null,
 * because it is spread last.
 */
type Seed = Pick<Person, 'id' | 'name'> & Partial<Person>;

/**
 * Order matters for the joining date: the first entry gets 400 days, the sixteenth 400 − 15 × 17.3
 * = 140.5.
 */
const seeds: Seed[] = [
  { id: 'tom', name: 'Tom Brandt', email: sampleEmail, company_id: 'brandt' },
  { id: 'aiko', name: 'Aiko Tanaka', is_admin: true },
  { id: 'minh', name: 'Minh Nguyễn' },
  { id: 'yuki', name: 'Yuki Mori' },
  { id: 'lena', name: 'Lena Fischer' },
  { id: 'sam', name: 'Sam Okafor' },
  { id: 'kenji', name: 'Kenji Satō' },
  { id: 'nadia', name: 'Nadia Rahman' },
  { id: 'hana', name: 'Hana Kobayashi' },
  { id: 'vy', name: 'Vy Phạm' },
  { id: 'yui', name: '山本 結衣' },
  { id: 'daisuke', name: '高橋 大輔' },
  { id: 'ngoc', name: 'Trần Thị Bảo Ngọc' },
  { id: 'huy', name: 'Lê Quang Huy' },
  { id: 'maximiliane', name: 'Maximiliane von Hohenberg-Lindenthal', company_id: 'brandt' },

  // One for each way in which signing in can end otherwise.
  { id: 'priya', name: 'Priya Nair', mustChangePassword: true },
  {
    id: 'noor',
    name: 'Noor Haddad',
    standing: 'pending',
    company_id: null,
    created_at: daysAgo(2.2),
  },
  {
    id: 'linh',
    name: 'Linh Trần',
    standing: 'pending',
    company_id: null,
    created_at: daysAgo(0.3),
  },
  { id: 'ken', name: '中村 健', standing: 'pending', company_id: null, created_at: daysAgo(1.1) },
  {
    id: 'grace',
    name: 'Grace Okoro',
    standing: 'pending',
    company_id: null,
    created_at: daysAgo(1.4),
  },
  { id: 'felix', name: 'Felix Lang', standing: 'deleted' },
];

/**
 * Each call builds new records and a new map.
 */
export function seedPeople() {
  const people = seeds.map((seed, index): Person => ({
    email: `${seed.id}@velmio.example`,
    avatar_url: portraitPath(seed.id),
    is_admin: false,
    company_id: 'velmio',
    // Some joined long ago, the last ones this month.
    created_at: daysAgo(400 - index * 17.3),
    recording_dock_layout: null,
    ui_style: null,
    standing: 'active',
    mustChangePassword: false,
    ...seed,
  }));
  // Keyed by id, not by email, so ids must be unique.
  return { people, passwords: new Map(people.map(({ id }) => [id, samplePassword])) };
}
