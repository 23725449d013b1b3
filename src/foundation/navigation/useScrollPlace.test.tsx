import { act, render } from '@testing-library/react';
import { MemoryRouter, type NavigateFunction, useNavigate } from 'react-router';
import { afterEach, expect, it, vi } from 'vitest';
import { useScrollPlace } from './useScrollPlace';

afterEach(() => vi.restoreAllMocks());

/** Opens a project from the dashboard, which was scrolled to 700 px. */
function openProject() {
  const scrollTo = vi.spyOn(window, 'scrollTo').mockReturnValue();
  const scrollY = vi.spyOn(window, 'scrollY', 'get').mockReturnValue(700);
  let navigate: NavigateFunction = () => {};
  function Page() {
    navigate = useNavigate();
    useScrollPlace();
    return null;
  }
  render(
    <MemoryRouter initialEntries={['/dashboard']}>
      <Page />
    </MemoryRouter>,
  );
  window.dispatchEvent(new Event('scroll'));
  const go = (step: (navigate: NavigateFunction) => unknown) => act(() => void step(navigate));
  go((to) => to('/projects/detail?id=7'));
  scrollTo.mockClear();
  scrollY.mockReturnValue(0);
  return { go, scrollTo };
}

it.each<[string, (navigate: NavigateFunction) => unknown, number[]]>([
  ['another page begins at its top', (to) => to('/history'), [0]],
  ['so does another tab of the page', (to) => to('/projects/detail?id=7&tab=plan'), [0]],
  ['and a page in place of this one', (to) => to('/history', { replace: true }), [0]],
  [
    'the same page with a tidier address stays where it is',
    (to) => to('/projects/detail?id=7&tab=plan', { replace: true }),
    [],
  ],
  ['a link to the page before leads to the place there', (to) => to('/dashboard'), [700]],
  ['and so does the way back', (to) => to(-1), [700]],
])('%s', (_name, step, places) => {
  const { go, scrollTo } = openProject();
  go(step);
  expect(scrollTo.mock.calls.map(([, top]) => top)).toEqual(places);
});
