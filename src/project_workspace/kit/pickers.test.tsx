/*
 * Checks two pickers through their checkboxes, found by their accessible names as a user would
 * find them. `onChange` is a bare mock, so no answer is fed back into the props and the calls it
 * records are what gets compared.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { MemberChecklist } from './MemberChecklist';
import { SourcePicker } from './SourcePicker';

const checkbox = (name: string | RegExp) =>
  screen.getByRole<HTMLInputElement>('checkbox', { name });

it('lists those who left the project last, to be taken out only', async () => {
  const onChange = vi.fn<(ids: string[]) => void>();
  const members = [
    { user_id: 'u1', name: 'Aiko' },
    { user_id: 'u2', name: 'Minh' },
  ];
  const value = ['gone', 'u2'];
  render(<MemberChecklist label="Assigned to" {...{ members, value, onChange }} />);
  const names = screen.getAllByRole('checkbox').map((box) => box.parentElement?.textContent);
  expect(names.at(-1)).toBe('gone · No longer in project');
  for (const name of ['Aiko', 'Minh', /gone/]) await userEvent.click(checkbox(name));
  // `value` stays `['gone', 'u2']` through all three clicks, so each result is reckoned from it:
  // Aiko is appended, Minh is left out, then the one who is gone is left out.
  expect(onChange.mock.calls).toEqual([[['gone', 'u2', 'u1']], [['gone']], [['u2']]]);
});

const texts = {
  sourceTitle: 'Sources',
  sourceSubtitle: 'All are selected.',
  sourceLoading: 'Loading',
  documents: 'Documents',
  meetings: 'Meetings',
  noDocuments: 'No documents yet.',
  noMeetings: 'No meetings yet.',
  selectAll: 'Select all',
  clearAll: 'Clear',
};
/**
 * Each gets its second line another way: `a` from its description, `b` from its extension in
 * capitals, `c`, without an extension, from its status.
 */
const documents = [
  { id: 'a', name: 'Rules', ext: 'docx', description: 'Who goes first' },
  { id: 'b', name: 'Plan', ext: 'xlsx' },
  { id: 'c', name: 'Notes', ext: '', ingestion_status: 'done' as const },
];

// The ids of the last case are in reverse order, since being fully selected must not hang on
// order.
it.each([
  ['none', [], 'Select all: Documents', false, ['a', 'b', 'c']],
  ['some', ['b'], 'Select all: Documents', true, ['a', 'b', 'c']],
  ['all', ['c', 'b', 'a'], 'Clear: Documents', false, []],
])('selects or clears a list of which %s is selected', async (_name, ids, label, mixed, next) => {
  const onChange = vi.fn<(ids: string[]) => void>();
  render(
    <SourcePicker
      {...{ texts, documents }}
      language="en"
      recordings={[]}
      documentIds={ids}
      recordingIds={[]}
      onDocumentsChange={onChange}
      onRecordingsChange={onChange}
    />,
  );
  expect(checkbox('Select all: Meetings').disabled).toBe(true);
  expect(screen.getByText('No meetings yet.')).toBeDefined();
  // Keeps the notes that are not on screen, so a failure names the missing ones.
  expect(
    ['Who goes first', 'XLSX', 'Completed'].filter((note) => !screen.queryByText(note)),
  ).toEqual([]);
  expect(checkbox(label).indeterminate).toBe(mixed);
  await userEvent.click(checkbox(label));
  expect(onChange.mock.calls).toEqual([[next]]);
});
