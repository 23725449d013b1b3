import { expect, it } from 'vitest';
import { emptyPartnerDraft } from './emptyPartnerDraft';
import { filterPartners, partnerChanges } from './partners';

const anh = { id: '1', name: 'Ánh', title: 'Product owner', email: 'anh@example.com', note: null };
const bo = { id: '2', name: 'Bo', title: '', phone: '+81' };

it.each([
  ['', 'all', ['Ánh', 'Bo']],
  [' ANH product ', 'all', ['Ánh']],
  ['', 'phone', ['Bo']],
  ['bo', 'email', []],
] as const)('finds partners by "%s" and %s', (search, filter, names) => {
  const found = filterPartners([anh, bo], { search, filter });
  expect(found.map(({ name }) => name)).toEqual(names);
});

it('sends what was filled in, changed or emptied, and nothing else', () => {
  const draft = { ...emptyPartnerDraft(), name: ' Ánh ', title: 'Product owner', phone: ' 1 ' };
  expect(partnerChanges(draft)).toEqual({ name: 'Ánh', title: 'Product owner', phone: '1' });
  expect(partnerChanges(draft, anh)).toEqual({ email: '', phone: '1' });
});
