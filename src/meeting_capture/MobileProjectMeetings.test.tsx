import { render, screen, within } from '@testing-library/react';
import { expect, it } from 'vitest';
import { MobileProjectMeetings } from './MobileProjectMeetings';

const meetingOn = (groupLabel: string, id: string) => ({
  id,
  name: `Meeting ${id}`,
  status: 'completed' as const,
  statusLabel: 'Completed',
  groupLabel,
  timeLabel: '10:00',
  durationLabel: '5m',
});

function show(props: Partial<Parameters<typeof MobileProjectMeetings>[0]>) {
  const act = () => undefined;
  render(
    <MobileProjectMeetings
      language="en"
      projectName="Harbour"
      projectStatus="planning"
      projectStatusLabel="Planning"
      members={[]}
      totalMembers={0}
      meetings={[]}
      loading={false}
      search=""
      onSearchChange={act}
      onOpenMeeting={act}
      onOpenMember={act}
      errorMessage=""
      onErrorDismiss={act}
      hasActiveMeeting={false}
      isMicrophoneTaken={false}
      onCreateFromFile={act}
      onStartMeeting={act}
      {...props}
    />,
  );
}

it('groups meetings that follow each other, and counts the people who are not shown', () => {
  const days = ['Today', 'Today', 'Yesterday', 'Today'];
  const members = ['Aiko', 'Ben', 'Chi', 'Dan'].map((name) => ({ id: name, name }));
  show({
    meetings: days.map((day, index) => meetingOn(day, `${index}`)),
    members,
    totalMembers: 7,
  });
  const headings = screen.getAllByRole('heading', { level: 2 });
  expect(headings.map(({ textContent }) => textContent)).toEqual(['Today', 'Yesterday', 'Today']);
  const people = within(screen.getByRole('list', { name: '7 members' }));
  expect(people.getAllByRole('button')).toHaveLength(4);
  expect(people.getByText('+3')).toBeTruthy();
});

it.each([
  ['nothing was held yet', { search: '  ' }, 'No meetings yet'],
  ['nothing matches', { search: 'x' }, 'No matching meetings'],
  [
    'nothing could be loaded',
    { failure: { error: 'No answer.', retry: { label: 'Retry', onClick: () => undefined } } },
    'No answer.',
  ],
])('says when %s', (_name, props, expected) => {
  show(props);
  const said = ['No meetings yet', 'No matching meetings', 'No answer.'];
  expect(said.filter((text) => screen.queryByText(text))).toEqual([expected]);
});
