import { act, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { MeetingNote } from '../../foundation/records/meeting';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { defaultTranscriptStyle, defaultTranslationStyle } from '../look/textStyles';
import { TranscriptList } from './TranscriptList';
import type { TranscriptRowOptions } from './TranscriptRowOptions';
import { wordsOf } from './wordsOf.fixture';

const ignore = () => {};

const said: TranscriptSegment = {
  id: 'one',
  sequence: 0,
  recording_id: 'meeting',
  project_id: 'project',
  speaker: ' Speaker 1 ',
  start: 134,
  end: 151,
  text: 'Agreed.',
  translation_text: '賛成です。',
  translation_language: 'ja',
};

type Shown = Partial<Parameters<typeof TranscriptList>[0]> & {
  look?: Partial<TranscriptRowOptions>;
  hides?: ('source' | 'translation')[];
};

const listOf = (rows: readonly TranscriptSegment[], { look, hides = [], ...shown }: Shown = {}) => (
  <TranscriptList
    rows={rows}
    order="newest_last"
    notes={{ rows: new Map(), standalone: [] }}
    saving={new Set()}
    toggleImportant={ignore}
    isFiltered={false}
    isSpoken={false}
    opensAtNewest={false}
    hasMore={false}
    isLoadingMore={false}
    loadMore={ignore}
    options={{
      layout: 'desktop',
      language: 'en',
      textStyles: {
        transcriptStyle: { ...defaultTranscriptStyle, display: !hides.includes('source') },
        translationStyle: { ...defaultTranslationStyle, display: !hides.includes('translation') },
        transcriptTextStyle: {},
        translationTextStyle: {},
      },
      speakerLabels: { 'Speaker 1': 'Aiko' },
      expectsTranslation: true,
      isAnimated: () => false,
      revealKeyOf: () => '',
      ...look,
    }}
    {...shown}
  />
);

const speaking = { is_final: false, translation_text: '', sequence: -5 };

it.each<[string, Partial<TranscriptSegment>, Shown, string]>([
  ['a stored row', {}, {}, '01 | 02:14 - 02:31 | Aiko | Agreed. | 賛成です。'],
  [
    'on phones',
    {},
    { look: { layout: 'phone' } },
    '01 | Aiko | 02:14 - 02:31 | Agreed. | 賛成です。',
  ],
  ['a late row', { sequence: 99, end: 134 }, {}, '100 | 02:14 | Aiko | Agreed. | 賛成です。'],
  ['without a translation', { translation_text: ' ' }, {}, '01 | 02:14 - 02:31 | Aiko | Agreed.'],
  [
    'neither text',
    { translation_text: null },
    { hides: ['source'] },
    '01 | 02:14 - 02:31 | Aiko | (No translation)',
  ],
  ['a hidden translation', {}, { hides: ['translation'] }, '01 | 02:14 - 02:31 | Aiko | Agreed.'],
  ['while speaking', speaking, {}, '01 | 02:14 - 02:31 | Aiko | Agreed. | Translating...'],
  [
    'while speaking, on phones',
    speaking,
    { look: { layout: 'phone', expectsTranslation: false } },
    '01 | Aiko | Transcribing… | Agreed.',
  ],
  [
    'a translation that goes on',
    { translation_is_final: false },
    {},
    '01 | 02:14 - 02:31 | Aiko | Agreed. | Translating... | 賛成です。',
  ],
])('shows %s', (_name, row, shown, words) => {
  const { container } = render(listOf([{ ...said, ...row }], shown));
  expect(wordsOf(container)).toBe(words);
  expect(screen.queryAllByRole('button', { name: 'Mark important' })).toHaveLength(
    row.is_final === false ? 0 : 1,
  );
});

it('puts notes and rows in the chosen order, each row with its own number', () => {
  const note = (content: string): MeetingNote => ({
    id: content,
    content,
    elapsed_seconds: 65,
    author_name: 'Tom',
    created_by: 'tom',
    created_at: '',
  });
  const rows = [said, { ...said, id: 'two', sequence: -1, text: 'Good.' }];
  const notes = {
    standalone: [],
    rows: new Map([['id-two', { before: [note('earlier')], after: [note('later')] }]]),
  };
  const read = (order: 'newest_last' | 'newest_first') => {
    const { container, unmount } = render(listOf(rows, { order, notes, hides: ['translation'] }));
    const words = wordsOf(container).match(/\d\d(?= \| 02)|earlier|later|Agreed|Good/g);
    unmount();
    return words;
  };
  expect(read('newest_last')).toEqual(['01', 'Agreed', 'earlier', '02', 'Good', 'later']);
  expect(read('newest_first')).toEqual(['later', '02', 'Good', 'earlier', '01', 'Agreed']);
});

it('draws only the row that has changed', () => {
  const rows = Array.from({ length: 120 }, (_, sequence) => ({
    ...said,
    id: String(sequence),
    sequence,
  }));
  const drawn = vi.fn<TranscriptRowOptions['isAnimated']>(() => false);
  const shown = listOf(rows, { look: { isAnimated: drawn } }).props;
  const { rerender } = render(<TranscriptList {...shown} />);
  expect(drawn).toHaveBeenCalledTimes(120);
  const changed = { ...rows[119]!, text: 'Agreed, and thank you.' };
  rerender(<TranscriptList {...shown} rows={rows.with(119, changed)} />);
  expect(drawn.mock.calls.slice(120)).toEqual([[changed]]);
});

it('draws the newest rows first, and keeps what it has drawn while the meeting grows', () => {
  vi.useFakeTimers();
  const shown = (count: number) =>
    listOf(
      Array.from({ length: count }, (_, sequence) => ({ ...said, id: `${sequence}`, sequence })),
      { opensAtNewest: true },
    );
  const drawnCounts = (count: number) => {
    const { container, rerender, unmount } = render(shown(count));
    const drawn = () => container.querySelectorAll('[data-row]').length;
    const counts = [drawn()];
    act(() => void vi.advanceTimersByTime(100));
    counts.push(drawn());
    rerender(shown(count + 1));
    counts.push(drawn());
    unmount();
    return counts;
  };
  expect(drawnCounts(250)).toEqual([100, 250, 251]);
  expect(drawnCounts(100)).toEqual([100, 100, 101]);
  vi.useRealTimers();
});

it('asks for more rows near the end, and not at once again when that has failed', () => {
  vi.useFakeTimers();
  let see = (_entries: { isIntersecting: boolean }[]) => {};
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(callback: typeof see) {
        see = callback;
      }
      observe = () => see([{ isIntersecting: true }]);
      disconnect = ignore;
    },
  );
  const loadMore = vi.fn<() => void>();
  const shown = (rows: TranscriptSegment[], isLoadingMore: boolean) =>
    listOf(rows, { hasMore: true, loadMore, isLoadingMore });
  const rows = [said];
  const { rerender } = render(shown(rows, false));
  vi.advanceTimersByTime(1);
  expect(loadMore).toHaveBeenCalledTimes(1);
  rerender(shown(rows, true));
  rerender(shown(rows, false));
  vi.advanceTimersByTime(4000);
  expect(loadMore).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1000);
  expect(loadMore).toHaveBeenCalledTimes(2);
  rerender(shown([said, { ...said, id: 'two' }], false));
  vi.advanceTimersByTime(1);
  expect(loadMore).toHaveBeenCalledTimes(3);
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('tells screen readers whole sentences, and once a second at most', () => {
  vi.useFakeTimers();
  const next = { ...said, id: 'two', start: 152, end: 155, text: 'Good' };
  const { container, rerender } = render(listOf([said], { isSpoken: true }));
  const hear = (rows: TranscriptSegment[]) => {
    rerender(listOf(rows, { isSpoken: true }));
    act(() => void vi.advanceTimersByTime(1000));
    return container.querySelector('[aria-live=polite]')?.textContent;
  };
  expect(hear([said, { ...next, is_final: false }])).toBe('');
  expect(hear([said, next])).toBe('Aiko: Good');
  // Some recognisers go on with a row that they had finished.
  expect(hear([said, { ...next, end: 160, text: 'Good morning.' }])).toBe('Aiko: morning.');
  vi.useRealTimers();
});
