import { render, screen } from '@testing-library/react';
import { Suspense } from 'react';
import { expect, it } from 'vitest';
import { preloadable } from './preloadable';

it('shows at once what has come before, and waits for what has not', async () => {
  const Page = preloadable(async () => () => <p>Page</p>);
  const page = (
    <Suspense fallback="Waiting">
      <Page />
    </Suspense>
  );
  const { unmount } = render(page);
  expect(screen.getByText('Waiting')).toBeTruthy();
  await screen.findByText('Page');
  unmount();
  render(page);
  expect(screen.getByText('Page')).toBeTruthy();
});
