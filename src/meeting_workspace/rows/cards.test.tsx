import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { MeetingNote, MeetingParticipant } from '../../foundation/records/meeting';
import { Store } from '../../foundation/stores/Store';
import { NoteCard } from './NoteCard';
import { ParticipantCard } from './ParticipantCard';
import { SpeakerCard } from './SpeakerCard';
import { wordsOf } from './wordsOf.fixture';

const ignore = () => {};

const guest: MeetingParticipant = {
  id: 'dana',
  display_name: 'Dana',
  join_type: 'share_guest',
  status: 'accepted',
  connected: true,
  created_at: '',
};

it.each<
  [string, Partial<MeetingParticipant>, { isEnded?: boolean; layout?: 'phone' }, string, number]
>([
  ['somebody there', {}, {}, 'D | Dana | Share guest · Online', 0],
  [
    'the host',
    { is_creator: true, join_type: 'member' },
    {},
    'D | Dana | host | Project member · Online',
    0,
  ],
  ['a waiting guest', { status: 'pending' }, {}, 'D | Dana | Share guest · Pending', 2],
  ['a finished meeting', {}, { isEnded: true }, 'D | Dana | Share guest · Joined --:--', 0],
  ['a phone', { is_creator: true }, { layout: 'phone' }, 'D | Dana | Online', 0],
])(
  'tells of a participant: %s',
  (_name, participant, { isEnded = false, layout }, words, buttons) => {
    const { container } = render(
      <ParticipantCard
        participant={{ ...guest, ...participant }}
        layout={layout ?? 'desktop'}
        language="en"
        isEnded={isEnded}
        canModerate
        isModerating={false}
        onModerate={ignore}
      />,
    );
    expect(wordsOf(container)).toBe(words);
    expect(screen.queryAllByRole('button')).toHaveLength(buttons);
  },
);

it('writes the name of a speaker, but not while a character is being put together', () => {
  const draft = new Store('Ai');
  const onRename = vi.fn<(speaker: string, name: string) => void>();
  const onCancelRename = vi.fn<() => void>();
  render(
    <SpeakerCard
      speaker={{ speaker: 'Speaker 1', name: 'Ai', count: 3 }}
      language="en"
      canRename
      isRenaming
      draft={draft}
      onStartRename={ignore}
      onCancelRename={onCancelRename}
      onRename={onRename}
    />,
  );
  const field = screen.getByRole('textbox', { name: 'Name this speaker...' });
  expect(document.activeElement).toBe(field);
  fireEvent.change(field, { target: { value: 'Aiko' } });
  fireEvent.keyDown(field, { key: 'Enter', isComposing: true });
  expect(onRename).not.toHaveBeenCalled();
  fireEvent.keyDown(field, { key: 'Enter' });
  expect(onRename.mock.calls).toEqual([['Speaker 1', 'Aiko']]);
  fireEvent.keyDown(field, { key: 'Escape' });
  expect(onCancelRename).toHaveBeenCalledOnce();
});

it('offers of a note what its reader may do', () => {
  const note = {
    id: '1',
    content: 'Agreed.',
    author_name: 'Tom',
    created_by: 'tom',
    created_at: '',
  };
  const read = (more: Partial<MeetingNote>) => {
    const card = (
      <NoteCard note={{ ...note, ...more }} language="en" onEdit={ignore} onDelete={ignore} />
    );
    const { container, unmount } = render(card);
    const buttons = screen.queryAllByRole('button').map((button) => button.title);
    const words = wordsOf(container);
    unmount();
    return [words, ...buttons];
  };
  expect(read({ elapsed_seconds: null })).toEqual(['Summary note | Tom | Agreed.']);
  expect(read({ elapsed_seconds: 3725, can_edit: true, can_delete: true })).toEqual([
    '01:02:05 | Tom | Agreed.',
    'Edit note',
    'Delete note',
  ]);
});
