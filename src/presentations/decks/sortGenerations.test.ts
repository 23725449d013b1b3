import { expect, it } from 'vitest';
import { type GenerationSort, sortGenerations } from './sortGenerations';

const decks = [
  { title: 'Ánh', at: '2026-03-01T10:00:00' },
  { title: 'zebra', at: '2026-03-01T12:00:00+09:00' },
  { title: 'Apollo', at: '2026-03-01T10:00:00Z' },
  { title: 'beta', at: 'soon' },
];

it.each<[GenerationSort, string]>([
  // Moments are compared, not their texts; equal ones stay in the server's order.
  ['latest', 'Ánh Apollo zebra beta'],
  ['oldest', 'beta zebra Ánh Apollo'],
  ['name', 'Ánh Apollo beta zebra'],
])('puts the %s first', (sort, expected) => {
  const sorted = sortGenerations(decks, sort, { language: 'vi', timeOf: ({ at }) => at });
  expect(sorted.map(({ title }) => title).join(' ')).toBe(expected);
});
