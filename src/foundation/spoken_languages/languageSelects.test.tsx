/*
 * Drives both language fields as a user would, by role and accessible name, and checks what they
 * show and report. Small `Form` components hold the state, because the fields show the `value`
 * they are given and would not change after a choice otherwise.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it } from 'vitest';
import { languageLabel, languageList } from './languageList';
import { LanguageSelect } from './LanguageSelect';
import { SpeechLanguageMultiSelect } from './SpeechLanguageMultiSelect';

it('names languages by their code', () => {
  expect(languageList).toHaveLength(60);
  expect([' JA ', 'yue', ''].map(languageLabel)).toEqual(['Japanese', 'YUE', '']);
});

/**
 * Returns the promise of the click, so each call has to be awaited before the screen is checked.
 */
const press = (name: string | RegExp, role = 'button') =>
  userEvent.click(screen.getByRole(role, { name }));

it('offers special choices and every language but the other one of a pair', async () => {
  const reported: string[] = [];
  // The value is normalised on its way into the list, so it is reported as 'ui'.
  const follow = { value: 'UI', label: 'As the interface', searchAliases: 'giao diện' };
  function Form() {
    const [value, setValue] = useState('ja');
    return (
      <LanguageSelect
        language="en"
        value={value}
        disabledCodes={['EN', 'ja']}
        specialOptions={[follow]}
        onChange={(code) => {
          reported.push(code);
          setValue(code);
        }}
      />
    );
  }
  render(<Form />);
  await press('Select language: Japanese');
  const disabled = screen
    .getAllByRole<HTMLButtonElement>('option')
    .filter((option) => option.disabled);
  // 'ja' is among the disabled codes too, but stays enabled as the current value. The text runs
  // label, hint and code together.
  expect(disabled.map((option) => option.textContent)).toEqual([
    'EnglishAlready selected as the other languageEN',
  ]);

  // Korean is found by an alias, not by its English label. The list stays open after a choice, so
  // a second search can follow before "Back" closes it.
  await userEvent.type(screen.getByRole('searchbox'), 'tieng han');
  await press(/Korean/, 'option');
  await userEvent.clear(screen.getByRole('searchbox'));
  // Capitals without accents still find the alias 'giao diện'.
  await userEvent.type(screen.getByRole('searchbox'), 'GIAO DIEN');
  await press(/As the interface/, 'option');
  await press('Back');
  expect(reported).toEqual(['ko', 'ui']);
  // `getByRole` throws on several matches, so this also shows that the list with its own button is
  // gone.
  expect(screen.getByRole('button').textContent).toBe('As the interfaceUI');
});

it('offers the given options alone', async () => {
  render(
    <LanguageSelect
      language="vi"
      value="yue"
      options={[{ value: 'de', label: 'Deutsch' }]}
      specialOptions={[{ value: 'ui', label: 'As the interface' }]}
      onChange={() => {}}
    />,
  );
  // 'yue' is neither among the options nor a known language, so the field names it by its code in
  // capitals.
  await press('Chọn ngôn ngữ: YUE');
  expect(screen.getAllByRole('option').map((option) => option.textContent)).toEqual(['DeutschDE']);
});

it('never loses the last spoken language', async () => {
  function Form() {
    const [codes, setCodes] = useState([' EN', 'ja', '']);
    const [open, setOpen] = useState(false);
    return (
      // Stands for a section that opens the picker wherever it is pressed.
      // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions
      <div onClick={() => setOpen(true)}>
        <SpeechLanguageMultiSelect
          language="en"
          value={codes}
          onChange={setCodes}
          open={open}
          onOpenChange={setOpen}
        />
      </div>
    );
  }
  render(<Form />);
  await press('Remove English');
  // The press on the chip must not reach the surrounding `div`, whose handler would open the
  // picker.
  expect(screen.queryByRole('dialog')).toBeNull();
  // English is removed and the blank code dropped, which leaves one language. Its chip has no
  // remove button, so the opener is the only button on the screen.
  expect(screen.getAllByRole('button').map((button) => button.getAttribute('aria-label'))).toEqual([
    'Spoken languages: Japanese',
  ]);
});
