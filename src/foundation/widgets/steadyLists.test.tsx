import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { steadyLists } from './steadyLists';

const stop = new AbortController();
beforeAll(() => steadyLists(stop.signal));
afterAll(() => stop.abort());

it('lets the second half of a double press hit neither the next row nor the changed button', async () => {
  const user = userEvent.setup();
  const locked = vi.fn<(isLocked: boolean) => void>();
  function People() {
    const [waiting, setWaiting] = useState(['Ann', 'Ben', 'Cem']);
    const [isLocked, lock] = useState(false);
    return (
      <div data-steady>
        {waiting.map((name) => (
          <button key={name} onClick={() => setWaiting((all) => all.filter((one) => one !== name))}>
            Reject {name}
          </button>
        ))}
        <button
          onClick={() => {
            locked(!isLocked);
            lock(!isLocked);
          }}
        >
          {isLocked ? 'Unlock' : 'Lock'}
        </button>
      </div>
    );
  }
  render(<People />);
  const press = (name: RegExp) => user.click(screen.getAllByRole('button', { name })[0]!);

  await press(/^Reject/);
  await press(/^Reject/);
  expect(screen.getAllByRole('button', { name: /^Reject/ })).toHaveLength(2);
  // Whoever presses on means it.
  await press(/^Reject/);
  expect(screen.getAllByRole('button', { name: /^Reject/ })).toHaveLength(1);

  await press(/ock$/);
  await press(/ock$/);
  await press(/ock$/);
  expect(locked.mock.calls).toEqual([[true]]);
});
