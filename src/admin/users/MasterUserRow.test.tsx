/*
 * Checks which buttons a row offers for each kind of account, and which of them are disabled. Each
 * case lays a few changed fields over one base account, renders the row and compares the button
 * names in document order.
 */
import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import type { MasterUser } from '../../foundation/records/master';
import { MasterUserRow } from './MasterUserRow';

/**
 * Enabled, without a company and no administrator: the one kind of account here that can be
 * deleted.
 */
const user: MasterUser = {
  id: 'sam',
  name: 'Sam Okafor',
  email: 'sam@velmio.example',
  avatar_url: null,
  is_admin: false,
  enabled: true,
  company_id: null,
  is_company_manager: false,
  created_at: '2026-03-16T10:35:00',
};

const doNothing = () => {};

// The columns are the case's name, the changed fields and the expected buttons; parentheses mark a
// disabled one. The last case takes the id passed as the current user's, which disables the reset.
it.each<[string, Partial<MasterUser>, string[]]>([
  ['a user', {}, ['Lock', 'Reset password', 'Delete user sam@velmio.example']],
  ['somebody in a company', { company_id: 'brandt' }, ['Lock', 'Reset password']],
  ['an administrator', { is_admin: true }, ['(Admin)', 'Reset password']],
  ['a locked administrator', { is_admin: true, enabled: false }, ['Activate', 'Reset password']],
  ['oneself', { id: 'me', is_admin: true }, ['(Admin)', '(Reset password)']],
])('offers for %s what can be done', (_who, change, expected) => {
  render(
    <LanguageProvider>
      <MasterUserRow
        item={{ ...user, ...change }}
        busy={false}
        currentUserId="me"
        companies={[{ id: 'velmio', name: 'Velmio' }]}
        onToggle={doNothing}
        onReset={doNothing}
        onDelete={doNothing}
        onCompanyChange={doNothing}
      />
    </LanguageProvider>,
  );
  const offers = screen.getAllByRole<HTMLButtonElement>('button').map((button) => {
    // The delete button shows only an icon, so its name comes from the label; the others fall back
    // to their text.
    const name = button.getAttribute('aria-label') ?? button.textContent;
    return button.disabled ? `(${name})` : name;
  });
  expect(offers).toEqual(expected);
  // A company that is not among those offered is still the account's own.
  expect(screen.getByRole<HTMLSelectElement>('combobox').value).toBe(change.company_id ?? '');
});
