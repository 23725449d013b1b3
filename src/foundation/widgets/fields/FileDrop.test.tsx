import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { FileDrop } from './FileDrop';
import { refuseMissedDrops } from './refuseMissedDrops';

const notes = new File(['a'], 'notes.txt');
const plan = new File(['b'], 'plan.pdf');

function open(props: { disabled?: boolean; multiple?: boolean }) {
  const onFiles = vi.fn<(files: File[]) => void>();
  const { container } = render(
    <FileDrop area onFiles={onFiles} {...props}>
      {(pick) => <button onClick={pick}>Choose</button>}
    </FileDrop>,
  );
  const input = container.querySelector('input')!;
  return { onFiles, input, area: container.querySelector('.FileDrop')! };
}

it('takes the same file twice', async () => {
  const { onFiles, input } = open({ multiple: true });
  await userEvent.upload(input, [notes]);
  expect(input.value).toBe('');
  await userEvent.upload(input, [notes]);
  expect(onFiles.mock.calls).toEqual([[[notes]], [[notes]]]);
});

it.each([
  ['all files', { multiple: true }, [[[notes, plan]]]],
  ['one where one is wanted', {}, [[[notes]]]],
  ['none while disabled', { disabled: true }, []],
])('a drop brings %s, and never opens a file in place of the app', (_name, props, calls) => {
  const { onFiles, area } = open(props);
  const isLeftToBrowser = fireEvent.drop(area, { dataTransfer: { files: [notes, plan] } });
  expect([onFiles.mock.calls, isLeftToBrowser]).toEqual([calls, false]);
});

it('opens one picker from the button inside the area', async () => {
  const { input } = open({});
  const openPicker = vi.spyOn(input, 'click').mockReturnValue();
  await userEvent.click(screen.getByRole('button'));
  expect(openPicker).toHaveBeenCalledOnce();
});

it.each([
  ['no file beside an area', 'p', 'Files', false],
  ['no file on a field', 'textarea', 'Files', false],
  ['no link beside a field', 'p', 'text/uri-list', false],
  ['text on a field', 'textarea', 'text/plain', true],
])('leaves to the browser %s', (_name, selector, type, isLeft) => {
  const listening = new AbortController();
  refuseMissedDrops(listening.signal);
  const { container } = render(
    <>
      <p />
      <textarea />
    </>,
  );
  const target = container.querySelector(selector)!;
  expect(fireEvent.drop(target, { dataTransfer: { types: [type] } })).toBe(isLeft);
  listening.abort();
});
