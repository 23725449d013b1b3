import { render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { OptionPicker } from './OptionPicker';
import { pickerCopy } from './pickerCopy';

const items = [
  { code: 'ja', label: 'Japanese', searchText: 'tieng nhat' },
  { code: 'vi', label: 'Tiếng Việt' },
  { code: 'yue', label: 'Cantonese', disabled: true, hint: 'Already chosen' },
];

const open = (selected: string[], multiple: boolean) => {
  const onSelect = vi.fn<(codes: string[]) => void>();
  const onClose = vi.fn<() => void>();
  render(
    <OptionPicker
      title="Languages"
      copy={pickerCopy('en')}
      {...{ items, selected, multiple, onSelect, onClose }}
    />,
  );
  return { onSelect, onClose };
};
const option = (name: RegExp) => screen.getByRole('option', { name });
const save = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Save' });

it.each([
  ['TIENG VIET', ['vi']],
  [' đ ', []],
  ['nhật', ['ja']],
  ['YUE', ['yue']],
  ['', ['ja', 'vi', 'yue']],
])('finds "%s" whatever its case and accents', async (typed, codes) => {
  open([], false);
  if (typed) await userEvent.type(screen.getByRole('searchbox'), typed);
  const shown = screen.queryAllByRole('option').map((row) => row.lastElementChild?.textContent);
  expect(shown).toEqual(codes.map((code) => code.toUpperCase()));
  expect(screen.queryByText('No matches.') !== null).toBe(codes.length === 0);
});

it('reports one option at every choice and stays open', async () => {
  const { onSelect, onClose } = open(['yue'], false);
  await userEvent.click(option(/Cantonese/));
  await userEvent.click(option(/Japanese/));
  await userEvent.click(option(/Việt/));
  expect(onSelect.mock.calls).toEqual([[['ja']], [['vi']]]);
  expect(onClose).not.toHaveBeenCalled();
  expect(option(/Việt/).getAttribute('aria-selected')).toBe('true');
});

it('saves several options, in the order of choice, and never an empty choice', async () => {
  const { onSelect, onClose } = open(['xx'], true);
  const chips = within(screen.getByRole('list'));
  expect(chips.getAllByText('XX')).toHaveLength(2);
  expect(chips.queryByRole('button')).toBeNull();
  expect(save().disabled).toBe(true);

  await userEvent.click(option(/Việt/));
  await userEvent.click(option(/Japanese/));
  await userEvent.click(chips.getByRole('button', { name: 'Remove XX' }));
  expect(onSelect).not.toHaveBeenCalled();
  await userEvent.click(save());
  expect(onSelect.mock.calls).toEqual([[['vi', 'ja']]]);
  expect(onClose).toHaveBeenCalledOnce();

  await userEvent.click(chips.getByRole('button', { name: 'Remove Tiếng Việt' }));
  await userEvent.click(option(/Japanese/));
  expect(option(/Japanese/).getAttribute('aria-selected')).toBe('true');
});
