import { act, render } from '@testing-library/react';
import { BrowserRouter, useLocation } from 'react-router';
import { expect, it, vi } from 'vitest';
import { type Router, useRouter } from './useRouter';

it('goes back inside the app, and from its first page to the given route', async () => {
  // The page was opened by a link on another site, which counts in the browser's history.
  window.history.pushState(null, '', '/elsewhere');
  window.history.pushState(null, '', '/faq');
  let router: Router | undefined;
  function Page() {
    router = useRouter();
    return <output>{useLocation().pathname}</output>;
  }
  const { container } = render(
    <BrowserRouter>
      <Page />
    </BrowserRouter>,
  );
  const showsAfter = async (step: () => void, path: string) => {
    act(step);
    await vi.waitFor(() => expect(container.textContent).toBe(path));
  };
  await showsAfter(() => router?.push('/history'), '/history');
  await showsAfter(() => router?.back('/profile'), '/faq');
  await showsAfter(() => router?.back('/profile'), '/profile');
});
