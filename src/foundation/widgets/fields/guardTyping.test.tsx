import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { guardTyping } from './guardTyping';

it('takes the digits that are typed while the page still rolls under the mouse', async () => {
  const guard = new AbortController();
  guardTyping(guard.signal);
  render(<input type="number" />);
  const field = screen.getByRole('spinbutton');
  // Each key comes before the timers do.
  const user = userEvent.setup({ delay: null });
  await user.click(field);
  for (const digit of '250') {
    fireEvent.wheel(field);
    await user.keyboard(digit);
  }
  expect(field).toHaveProperty('value', '250');
  guard.abort();
});
