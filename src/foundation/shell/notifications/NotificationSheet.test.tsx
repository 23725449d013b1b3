/*
 * Renders the sheet inside a memory router that starts on a history page, presses one text and
 * checks two things: the address afterwards and the callbacks in their order.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter, useLocation } from 'react-router';
import { expect, it } from 'vitest';
import { NotificationSheet } from './NotificationSheet';

const member = { type: 'project_member_added_self', project_name: 'Harbour' };
const items = [
  { id: 'n1', read: false, project_id: 'p1', ...member },
  { id: 'n2', read: true, project_id: 'p2', type: 'project_created', project_name: 'Clinic' },
  { id: 'n3', read: false, project_id: 'p3', type: 'project_deleted', project_name: 'Forum' },
];

/**
 * Puts the router's location into the page, hash included, where the test can read it.
 */
function Address() {
  const { pathname, search, hash } = useLocation();
  return <output data-testid="address">{pathname + search + hash}</output>;
}

// Opening an unread row closes the sheet and marks that row; a row already read only closes it.
// "Mark read" leaves the sheet open and changes no address.
it.each([
  ['leads to what it speaks of', /Harbour/, '/projects/detail?id=p1&tab=members', ['close', 'n1']],
  ['marks nothing read twice', /Clinic/, '/projects/detail?id=p2&tab=meetings', ['close']],
  ['stays where it is without a target', /Forum/, '/history?page=2', ['close', 'n3']],
  ['marks all read', 'Mark read', '/history?page=2', ['all']],
])('%s', async (_name, pressed, address, expected) => {
  // Both callbacks write to one list, so their order is tested too. A call without ids is noted as
  // "all".
  const calls: string[] = [];
  render(
    <MemoryRouter initialEntries={['/history?page=2']}>
      <Address />
      <NotificationSheet
        items={items}
        hasUnread
        isLoading={false}
        language="en"
        onMarkRead={(ids) => calls.push(ids?.join() ?? 'all')}
        onClose={() => calls.push('close')}
      />
    </MemoryRouter>,
  );
  await userEvent.click(screen.getByText(pressed));
  expect(screen.getByTestId('address').textContent).toBe(address);
  expect(calls).toEqual(expected);
});
