import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { Store } from '../../foundation/stores/Store';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import type { MeetingDesk } from '../desk/MeetingDesk';
import { MeetingDeskContext } from '../desk/useMeetingDesk';
import { EmptyTranscript } from './EmptyTranscript';

it('says that nothing matches only when no page is left to ask', () => {
  const desk = {
    isLoading: new Store(false),
    live: new Store({ state: 'idle' }),
    problems: new Store({ load: null }),
    transcript: { state: new Store({ isSearching: false }) },
  } as unknown as MeetingDesk; // as much of one as is read here
  const panel = (nextPage: string | false) => (
    <MeetingDeskContext value={desk}>
      <EmptyTranscript layout="desktop" isFiltered>
        {nextPage}
      </EmptyTranscript>
    </MeetingDeskContext>
  );
  const nothing = /^No transcript matches/;
  const { rerender } = render(panel('next page'), { wrapper: LanguageProvider });
  expect([screen.queryByText('next page'), screen.queryByText(nothing)]).toEqual([
    expect.anything(),
    null,
  ]);
  rerender(panel(false));
  expect(screen.getByText(nothing)).toBeDefined();
});
