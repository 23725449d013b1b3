import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { holdPlaces } from './holdPlaces';
import { Overlay } from '../dialogs/Overlay';

const stop = new AbortController();
beforeAll(() => holdPlaces(stop.signal));
afterAll(() => stop.abort());

/** A list whose rows are deleted at once or after a question. */
function Files({ asks = false }: { asks?: boolean }) {
  const [names, setNames] = useState(['a', 'b', 'c']);
  const [asked, ask] = useState('');
  const remove = (name: string) => {
    setNames(names.filter((other) => other !== name));
    ask('');
  };
  return (
    <div id="page">
      <h2>Files</h2>
      <ul>
        {names.map((name) => (
          <li key={name}>
            <button onClick={() => (asks ? ask(name) : remove(name))}>Delete {name}</button>
          </li>
        ))}
      </ul>
      {asked && (
        <Overlay aria-label="Question">
          <button onClick={() => remove(asked)}>Yes</button>
        </Overlay>
      )}
    </div>
  );
}

const user = userEvent.setup();
const press = (name: string) => user.click(screen.getByRole('button', { name }));

it.each([false, true])('goes on beside a deleted row (after a question: %s)', async (asks) => {
  render(<Files asks={asks} />);
  for (const [name, next] of [
    ['b', 'Delete c'],
    ['c', 'Delete a'],
    ['a', 'Files'],
  ] as const) {
    await press(`Delete ${name}`);
    if (asks) await press('Yes');
    await waitFor(() => expect(document.activeElement?.textContent).toBe(next));
  }
});

/** Guests who wait; one who was let in has a name to be changed, or nothing to press at all. */
function Guests({ canRename }: { canRename: boolean }) {
  const [accepted, accept] = useState('');
  return (
    <ul>
      {['Ann', 'Ben', 'Cem'].map((name) =>
        name === accepted ? (
          <li key={`${name} accepted`}>
            {name}
            {canRename && <button>Rename {name}</button>}
          </li>
        ) : (
          <li key={name}>
            {name}
            <button onClick={() => accept(name)}>Accept {name}</button>
          </li>
        ),
      )}
    </ul>
  );
}

it.each([
  [true, 'Rename Ben'],
  [false, 'Ben'],
])('stays with whoever was let in (who can be renamed: %s)', async (canRename, next) => {
  render(<Guests canRename={canRename} />);
  await press('Accept Ben');
  await waitFor(() => expect(document.activeElement?.textContent).toBe(next));
});

it('presses nothing when a colleague deletes the row in which one types', async () => {
  const Notes = ({ names }: { names: string[] }) => (
    <section>
      <h2>Notes</h2>
      <ul>
        {names.map((name) => (
          <li key={name}>
            <input aria-label={name} />
            <button>Open {name}</button>
          </li>
        ))}
      </ul>
      <button>Add</button>
    </section>
  );
  const { rerender } = render(<Notes names={['a', 'b']} />);
  screen.getByLabelText('a').focus();
  rerender(<Notes names={['b']} />);
  await waitFor(() => expect(document.activeElement?.tagName).toBe('LI'));
  screen.getByLabelText('b').focus();
  rerender(<Notes names={[]} />);
  await waitFor(() => expect(document.activeElement?.textContent).toBe('Notes'));
});

it('goes on at the heading of a page that is drawn anew', async () => {
  const Page = ({ isLoaded }: { isLoaded: boolean }) => (
    <div id="page">
      <header key={String(isLoaded)}>
        {isLoaded && <button>Back</button>}
        <h1 tabIndex={-1}>Planning</h1>
      </header>
    </div>
  );
  const { rerender } = render(<Page isLoaded={false} />);
  const heading = () => screen.getByRole('heading');
  heading().focus();
  rerender(<Page isLoaded />);
  await waitFor(() => expect(document.activeElement).toBe(heading()));
});
