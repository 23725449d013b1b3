import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

async function loadAvatar(apiBaseUrl: string) {
  vi.stubEnv('VITE_API_BASE_URL', apiBaseUrl);
  return (await import('./UserAvatar')).UserAvatar;
}

// The address is read when the module loads, and test files share their modules.
beforeEach(() => vi.resetModules());
afterEach(() => {
  vi.unstubAllEnvs();
  vi.resetModules();
});

it.each([
  ['https://api.example', '/uploads/a.png', 'https://api.example/uploads/a.png'],
  ['', '/uploads/a.png', '/uploads/a.png'],
  ['https://api.example', 'uploads/a.png', 'uploads/a.png'],
  ['https://api.example', 'HTTPS://cdn.example/a.png', 'HTTPS://cdn.example/a.png'],
])('with the backend at "%s" shows "%s" from "%s"', async (base, avatarUrl, src) => {
  const UserAvatar = await loadAvatar(base);
  render(<UserAvatar name="Aiko" avatarUrl={avatarUrl} />);
  expect(screen.getByAltText('Aiko').getAttribute('src')).toBe(src);
});

it('shows the initial without a picture and for a failed one, until there is another', async () => {
  const UserAvatar = await loadAvatar('');
  const { container, rerender } = render(<UserAvatar name="  émile" />);
  expect(container.textContent).toBe('É');
  rerender(<UserAvatar name="相川" avatarUrl="/gone.png" />);
  fireEvent.error(screen.getByAltText('相川'));
  expect(container.textContent).toBe('相');
  rerender(<UserAvatar name=" " avatarUrl="/gone.png" />);
  expect(container.textContent).toBe('?');
  rerender(<UserAvatar name="相川" avatarUrl="/new.png" />);
  expect(screen.getByAltText('相川').getAttribute('src')).toBe('/new.png');
});
