/*
 * Checks the picker through its rendered checkboxes, and the wording of meeting states on its own.
 * The first table starts with none, some or all documents selected, clicks the select-all box once
 * and compares the ids reported. The second passes meetings straight to `sourceMeetingLabel`.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { SourcePicker } from './SourcePicker';
import { sourceMeetingLabel } from './sourceStatusLabel';

const checkbox = (name: string | RegExp) =>
  screen.getByRole<HTMLInputElement>('checkbox', { name });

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
 * Each note comes from another field: the description wins over `ext` for 'a', 'b' shows its
 * extension, and 'c' falls back to its status because `ext` is empty.
 */
const documents = [
  { id: 'a', name: 'Rules', ext: 'docx', description: 'Who goes first' },
  { id: 'b', name: 'Plan', ext: 'xlsx' },
  { id: 'c', name: 'Notes', ext: '', ingestion_status: 'done' as const },
];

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
  // Keeps the notes that are not on the screen, so a failure names the missing ones.
  expect(
    ['Who goes first', 'XLSX', 'Completed'].filter((note) => !screen.queryByText(note)),
  ).toEqual([]);
  expect(checkbox(label).indeterminate).toBe(mixed);
  await userEvent.click(checkbox(label));
  // Both handlers share this mock, so exactly one call also shows that the click changed one list
  // only.
  expect(onChange.mock.calls).toEqual([[next]]);
});

it.each([
  [{ status: 'processing_audio' }, 'en', 'Processing'],
  [{ status: 'pending', live_provider: 'x', live_owner_connected: false }, 'ja', '待機中'],
  [{ status: 'done' }, 'vi', 'Hoàn thành'],
] as const)('tells the state of a meeting %j in %s', (meeting, language, label) => {
  expect(sourceMeetingLabel(meeting, language)).toBe(label);
});
