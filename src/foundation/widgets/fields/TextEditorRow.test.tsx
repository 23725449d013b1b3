import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, expect, it, vi } from 'vitest';
import { storeTokens } from '../../api/storedSession';
import { consumeBackPress } from '../../navigation/backActions';
import { LanguageProvider } from '../../ui_language/LanguageProvider';
import { kitTexts } from '../kit.texts';
import { TapToOpenSection } from '../TapToOpenSection';
import { TextEditorRow } from './TextEditorRow';

afterEach(() => vi.restoreAllMocks());

it('saves a text with its line breaks and forgets one that was left', async () => {
  const user = userEvent.setup();
  const onChange = vi.fn<(text: string) => void>();
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['vi']);
  render(
    <TextEditorRow
      language="vi"
      label="Agenda"
      title="Agenda"
      value={' one\n\ntwo'}
      onChange={onChange}
      maxLength={10}
    />,
    { wrapper: LanguageProvider },
  );
  const openEditor = () => user.click(screen.getByRole('button', { name: 'Agenda one two' }));
  const save = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Lưu' });
  storeTokens({ access_token: 'a' });
  const asksBeforeReload = () =>
    !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

  expect(asksBeforeReload()).toBe(false);
  await openEditor();
  expect(save().disabled).toBe(true);
  await user.keyboard('!');
  expect(asksBeforeReload()).toBe(true);
  act(() => void consumeBackPress());
  await user.keyboard('{Escape}{Escape}');
  await user.click(screen.getByRole('button', { name: kitTexts('vi').discardAction }));
  expect(screen.queryByRole('dialog')).toBeNull();
  await openEditor();
  await user.keyboard('?????');
  expect(screen.getByText('10/10')).toBeTruthy();
  await user.click(save());
  expect(onChange.mock.calls).toEqual([[' one\n\ntwo?']]);
  expect(screen.queryByRole('dialog')).toBeNull();
});

it('does not open a section again by the tap that closes a sheet of it', async () => {
  render(
    <TapToOpenSection>
      {({ open, onOpenChange }) => (
        <>
          <p>{open ? 'open' : 'closed'}</p>
          <TextEditorRow
            language="en"
            label="Note"
            title="Note"
            value="x"
            onChange={() => onOpenChange(false)}
            maxLength={10}
          />
        </>
      )}
    </TapToOpenSection>,
  );
  await userEvent.click(screen.getByRole('button', { name: 'Note x' }));
  expect(screen.getByText('open')).toBeTruthy();
  await userEvent.keyboard('y');
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  expect(screen.getByText('closed')).toBeTruthy();
});
