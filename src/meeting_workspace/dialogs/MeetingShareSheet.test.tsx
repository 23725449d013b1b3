import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { MeetingShareSheet } from './MeetingShareSheet';

const none = () => {};
const link = 'https://velmio.example/recordings/share/1';

it.each([
  ['sharing is off', {}, ['Close', 'Enable sharing'], ''],
  ['the link is on its way', { enabled: true }, ['Close', 'Disable sharing'], ''],
  [
    'there is a link',
    { enabled: true, shareUrl: link },
    ['Close', 'Disable sharing', 'Copy link'],
    link,
  ],
  [
    'it was copied',
    { enabled: true, shareUrl: link, copied: true },
    ['Close', 'Disable sharing', 'Copied'],
    link,
  ],
  ['an old link is left', { shareUrl: link, copied: true }, ['Close', 'Enable sharing'], ''],
  ['a call runs', { enabled: true, shareUrl: link, updating: true }, [], link],
])('offers what can be done when %s', (_case, state, offers, shownLink) => {
  render(
    <MeetingShareSheet
      language="en"
      enabled={false}
      shareUrl=""
      updating={false}
      copied={false}
      error=""
      onClose={none}
      onEnable={none}
      onDisable={none}
      onCopy={none}
      {...state}
    />,
  );
  const usable = screen
    .getAllByRole<HTMLButtonElement>('button')
    .filter(({ disabled }) => !disabled)
    .map((button) => button.getAttribute('aria-label') ?? button.textContent);
  expect(usable).toEqual(offers);
  const field = screen.queryByLabelText<HTMLInputElement>('Share link');
  expect(field?.value ?? '').toBe(shownLink);
});
