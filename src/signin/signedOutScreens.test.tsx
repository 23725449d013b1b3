/*
 * Walks through the signed-out screens as a visitor would, with real routing, language and session
 * providers, and only the API's `post` replaced. Each test sets the answer first with `refuse`,
 * `accept` or a mock of its own, then opens an address, types and presses Enter or a button. It
 * judges by the alert, the focus, the calls made and the address that the app ends up at.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { StrictMode } from 'react';
import { MemoryRouter, Route, Routes, useLocation } from 'react-router';
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../foundation/api/apiClient';
import { ApiFailure } from '../foundation/api/failures';
import { slowLimits } from '../foundation/api/timeLimits';
import { LanguageProvider } from '../foundation/ui_language/LanguageProvider';
import { AuthProvider } from '../foundation/session/AuthProvider';
import { DeleteAccountPage } from './DeleteAccountPage';
import { ForgotPasswordPage } from './ForgotPasswordPage';
import { LoginPage } from './LoginPage';
import { RegisterPage } from './RegisterPage';

/**
 * Spied on once for the whole file; the answers and recorded calls are reset after each test, so
 * that "not called" speaks of one test alone.
 */
const post = vi.spyOn(apiClient, 'post');
const user = userEvent.setup();

/**
 * Prints the current address into the page, where tests can find it as text. The hash is left out.
 */
const Address = () => {
  const { pathname, search } = useLocation();
  return <output>{pathname + search}</output>;
};

/**
 * Strict mode runs effects twice on mounting, so a screen that cannot bear being set up, cleaned
 * up and set up again shows it here. Addresses without a screen render nothing but `Address`.
 */
function open(address: string) {
  render(
    <StrictMode>
      <MemoryRouter initialEntries={[address]}>
        <LanguageProvider>
          <AuthProvider>
            <Routes>
              <Route path="/auth/login" element={<LoginPage />} />
              <Route path="/auth/register" element={<RegisterPage />} />
              <Route path="/auth/forgot-password" element={<ForgotPasswordPage />} />
              <Route path="/auth/delete-account" element={<DeleteAccountPage />} />
              <Route path="*" element={null} />
            </Routes>
            <Address />
          </AuthProvider>
        </LanguageProvider>
      </MemoryRouter>
    </StrictMode>,
  );
}

const refuse = (status: number, detail: unknown) =>
  post.mockRejectedValue(new ApiFailure('', { status, data: { detail } }));

const accept = () => post.mockResolvedValue({ data: {}, status: 200, statusText: '', headers: {} });

/**
 * A string has to match the whole label, so "Password" does not also find "Confirm password".
 */
const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label);

// The tests look for English labels. It is set before each test because the cleanup empties the
// storage.
beforeEach(() => localStorage.setItem('velmio_language', 'en'));
afterEach(() => {
  post.mockReset();
  localStorage.clear();
});
afterAll(() => post.mockRestore());

it('offers to delete an account that is not enabled, by the address now in the field', async () => {
  refuse(403, 'whatever the server says');
  open('/auth/login');
  await user.type(field('Email address'), 'mai@one.example');
  // The spaces belong to the password: the expected call below carries " secret " untrimmed.
  await user.type(field('Password'), ' secret {Enter}');
  expect((await screen.findByRole('alert')).textContent).toContain('not enabled yet');
  const account = { email: 'mai@one.example', password: ' secret ' };
  expect(post).toHaveBeenCalledWith('/api/v1/auth/login', account, slowLimits);

  // The address changes after the refusal, and the link has to follow it. The plus sign is encoded
  // as %2B, since a bare one in a query would be read as a space.
  await user.type(field('Email address'), '+a');
  const link = screen.getByRole('link', { name: 'Delete this account instead' });
  expect(link.getAttribute('href')).toBe('/auth/delete-account?email=mai%40one.example%2Ba');
});

// The first case loses the slash before the query on the way. The second would lead back to the
// sign-in screen itself, so it ends at the dashboard instead.
it.each([
  ['/projects/?view=list#top', '/projects?view=list'],
  ['/auth/login', '/dashboard'],
])('signs in from next=%s to %s', async (next, landing) => {
  const data = { access_token: 't', user: { id: 'u1' } };
  post.mockResolvedValue({ data, status: 200, statusText: '', headers: {} });
  open(`/auth/login?next=${encodeURIComponent(next)}`);
  await user.type(field('Email address'), 'mai@one.example');
  await user.type(field('Password'), 'velmio-demo{Enter}');
  expect(await screen.findByText(landing)).toBeTruthy();
});

// The first pair is equal but one character short; the second is long enough and differs only in
// the case of one letter.
it.each([
  ['1234567', '1234567', 'Password must be at least 8 characters.', 'Password'],
  ['velmio-demo', 'Velmio-demo', 'Passwords do not match.', 'Confirm password'],
])('refuses the passwords "%s" and "%s" before sending', async (first, second, alert, failed) => {
  open('/auth/register');
  await user.type(field('Full name'), 'Mai');
  await user.type(field('Email address'), 'mai@one.example');
  await user.type(field('Password'), first);
  await user.type(field('Confirm password'), second);
  await user.click(screen.getByRole('button', { name: 'Create account' }));
  expect((await screen.findByRole('alert')).textContent).toBe(alert);
  expect(document.activeElement).toBe(field(failed));
  // The refused entry is still there, to be corrected instead of lost.
  expect(field('Confirm password').value).toBe(second);
  expect(post).not.toHaveBeenCalled();
});

// The server sends the same detail each time, so the three messages can differ by the status
// alone.
it.each([
  [404, 'This account does not exist. Please check again.'],
  [403, 'This account is not activated yet. Please contact an administrator to activate it.'],
  [500, 'Could not send the request. Please try again later.'],
])('answers a forgotten password that is refused with %i by "%s"', async (status, alert) => {
  refuse(status, 'invalid_credentials');
  open('/auth/forgot-password');
  await user.type(field('Email address'), 'mai@one.example{Enter}');
  expect((await screen.findByRole('alert')).textContent).toBe(alert);
});

// Neither failure says anything about the password: one has no response at all, the other is a 502
// with no detail in it.
it.each([
  ['/auth/login', 'no answer', new ApiFailure('timeout')],
  ['/auth/delete-account', 'a broken server', new ApiFailure('', { status: 502, data: '' })],
])('blames no password at %s for %s', async (address, _name, failure) => {
  post.mockRejectedValue(failure);
  open(address);
  await user.type(field('Email address'), 'mai@one.example');
  await user.type(field('Password'), 'velmio-demo{Enter}');
  expect((await screen.findByRole('alert')).textContent).toContain("server can't be reached");
});

it('deletes a pending account and says so once on the sign-in screen', async () => {
  accept();
  open('/auth/delete-account?email=mai%2Ba%40one.example');
  await user.type(field('Password'), 'velmio-demo{Enter}');
  // `findByText` fails on more than one match, so this also proves that the message appears a
  // single time.
  expect((await screen.findByText(/has been deleted/)).textContent).toBe(
    'Account mai+a@one.example has been deleted.',
  );
  // The text has to match in full, so the address must have no query left, such as the email.
  await screen.findByText('/auth/login');
});
