/*
 * Checks what is saved when the list on screen, the stored account and the choice differ.
 */
import { expect, it } from 'vitest';
import { companyChange } from './companyChange';

const of = (company_id: string | null, is_company_manager = false) => ({
  company_id,
  is_company_manager,
});

// The columns are name, shown, now, chosen and saved. A move keeps the manager flag from now, so a
// promotion made meanwhile survives.
it.each([
  ['ticked', of('velmio'), of('velmio'), of('velmio', true), of('velmio', true)],
  ['ticked, but moved by another', of('velmio'), of('brandt'), of('velmio', true), null],
  ['moved', of('velmio'), of('velmio'), of('osaka'), of('osaka')],
  [
    'moved, made manager by another',
    of('velmio'),
    of('velmio', true),
    of('osaka'),
    of('osaka', true),
  ],
  ['taken out', of('velmio', true), of('velmio', true), of(null), of(null)],
])('changes only what was touched: %s', (_name, shown, now, chosen, saved) => {
  expect(companyChange(shown, now, chosen)).toEqual(saved);
});
