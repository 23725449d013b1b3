/*
 * Checks that `GrowingList` goes by the newest intersection entry, using a stubbed observer whose
 * callback the test fires by hand.
 */
import { act, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { GrowingList } from './GrowingList';

afterEach(() => vi.unstubAllGlobals());

it('draws the rows to which one jumps while the page is busy', () => {
  let tell = (_entries: object[]) => {};
  const observer = { observe: () => undefined, disconnect: () => undefined };
  // An arrow function would throw here, since the list calls this with `new`.
  vi.stubGlobal('IntersectionObserver', function (callback: typeof tell) {
    tell = callback;
    return observer;
  });
  const names = Array.from({ length: 40 }, (_, index) => `Row ${index}`);
  render(
    <GrowingList rows={names} nameOf={(name) => name} view="all">
      {(drawn) => drawn.map((name) => <li key={name}>{name}</li>)}
    </GrowingList>,
  );
  expect(screen.getAllByRole('listitem')).toHaveLength(12);

  const seen = (isIntersecting: boolean, top: number) => ({
    isIntersecting,
    boundingClientRect: { top, height: 2800 },
  });
  // The last entry counts: 28 names over 2800 px, all above the window, ask for at least 12 + 28 +
  // 12 rows, so all 40 are drawn.
  act(() => tell([seen(false, 2000), seen(true, -2800)]));
  expect(screen.getAllByRole('listitem')).toHaveLength(40);
});
