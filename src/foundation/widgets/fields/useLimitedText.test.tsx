import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, it } from 'vitest';
import { AutoGrowTextarea } from './AutoGrowTextarea';

function Box({ start }: { start: string }) {
  const [text, setText] = useState(start);
  return <AutoGrowTextarea value={text} onChange={setText} maxLength={4} />;
}

it('cuts what is pasted at once, and what is being put together once it is finished', () => {
  render(<Box start="" />);
  const box = screen.getByRole<HTMLTextAreaElement>('textbox');
  const type = (value: string, isComposing = false) =>
    fireEvent.input(box, { target: { value }, isComposing });
  type('😀abcd');
  expect(box.value).toBe('😀abc');
  fireEvent.compositionStart(box);
  type('😀abcにほ', true);
  expect(box.value).toBe('😀abcにほ');
  fireEvent.compositionEnd(box);
  expect(box.value).toBe('😀abc');
});
