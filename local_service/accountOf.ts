/*
 * Strips standing and mustChangePassword from a person, leaving the account that clients see.
 */
import type { UserAccount } from '../src/foundation/records/account.ts';
import type { Person } from './records.ts';
import { without } from './without.ts';

export const accountOf = (person: Person): UserAccount =>
  without(person, 'standing', 'mustChangePassword');
