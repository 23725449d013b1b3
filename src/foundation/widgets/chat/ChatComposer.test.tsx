import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ChatComposer } from './ChatComposer';

const enter = { key: 'Enter' };

it.each([
  ['sends on Enter', {}, enter, 1],
  ['begins a line with Shift', {}, { ...enter, shiftKey: true }, 0],
  ['leaves Enter to a Japanese keyboard', {}, { ...enter, isComposing: true }, 0],
  ["leaves Enter to Safari's too", {}, { ...enter, keyCode: 229 }, 0],
  ['waits for the last answer', { busy: true }, enter, 0],
  ['sends no blank text', { value: ' \n' }, enter, 0],
])('%s', (_name, props, key, sent) => {
  const onSend = vi.fn<() => void>();
  render(
    <ChatComposer
      label="Ask"
      sendLabel="Send"
      value="Why?"
      onChange={() => {}}
      onSend={onSend}
      {...props}
    />,
  );
  fireEvent.keyDown(screen.getByRole('textbox'), key);
  expect(onSend).toHaveBeenCalledTimes(sent);
});
