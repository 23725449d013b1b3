import { randomInt } from 'node:crypto';
import type { Person } from '../records.ts';
import type { World } from '../world.ts';

const words = 'amber birch cedar crane delta fjord grove heron maple ocean river tide'.split(' ');
const signs = '23456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnpqrstuvwxyz';

const pick = <Item>(items: ArrayLike<Item>) => items[randomInt(items.length)]!; // within the list

/** Gives the person a password that is good until they choose their own; the former one is void. */
export function issuePassword(world: World, person: Person): string {
  const middle = Array.from({ length: 4 }, () => pick(signs)).join('');
  const password = `${pick(words)}-${middle}-${pick(words)}`;
  world.passwords.set(person.id, password);
  person.mustChangePassword = true;
  return password;
}
