import { act, render } from '@testing-library/react';
import { MemoryRouter, type NavigateFunction, useNavigate } from 'react-router';
import { expect, it, vi } from 'vitest';
import { useScrollToTop } from './useScrollToTop';

it.each<[string, (navigate: NavigateFunction) => unknown, number]>([
  ['another page begins at its top', (navigate) => navigate('/history'), 1],
  ['so does another tab of the page', (navigate) => navigate('/projects?tab=plan'), 1],
  ['and a page in place of this one', (navigate) => navigate('/history', { replace: true }), 1],
  [
    'the same page with a tidier address stays where it is',
    (navigate) => navigate('/projects', { replace: true }),
    0,
  ],
  ['going back is left to the browser', (navigate) => navigate(-1), 0],
])('%s', (_name, go, scrolls) => {
  const scrollTo = vi.spyOn(window, 'scrollTo').mockReturnValue();
  let navigate: NavigateFunction = () => {};
  function Page() {
    navigate = useNavigate();
    useScrollToTop();
    return null;
  }
  render(
    <MemoryRouter initialEntries={['/dashboard', '/projects?id=7']}>
      <Page />
    </MemoryRouter>,
  );
  act(() => void go(navigate));
  expect(scrollTo).toHaveBeenCalledTimes(scrolls);
  scrollTo.mockRestore();
});
