import { act, render } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RevealText } from './RevealText';
import { keepRevealed, readRevealed } from './revealTextCache';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const tick = (ms: number) => act(() => void vi.advanceTimersByTime(ms));

it.each<[string, string[], Partial<ComponentProps<typeof RevealText>>, string[]]>([
  ['shows its first text at once', ['One two'], {}, ['One two']],
  ['adds a word at a time', ['One', 'One two three'], {}, ['One', 'One two ', 'One two three']],
  ['spells a first word', ['Ồ😀'], { animateInitial: true }, ['', 'Ồ', 'Ồ😀']],
  ['replaces what is said anew', ['One two', 'Two'], {}, ['Two']],
  ['keeps words that are taken back for now', ['Yes, but', 'Yes'], {}, ['Yes, but']],
  ['drops words that are taken back for good', ['Yes, but', 'Yes'], { isFinal: true }, ['Yes']],
  ['follows at once without animation', ['One two', 'One'], { animate: false }, ['One']],
])('%s', (_name, texts, props, expected) => {
  const { container, rerender } = render(<RevealText {...props} text="" />);
  for (const text of texts) rerender(<RevealText {...props} text={text} />);
  const seen = [container.textContent];
  while (vi.getTimerCount() > 0) {
    tick(35);
    seen.push(container.textContent);
  }
  expect(seen).toEqual(expected);
});

it('shows three words of 200 at a time, and tells each time', () => {
  const onReveal = vi.fn<() => void>();
  const long = 'One' + ' more'.repeat(200);
  const { container, rerender } = render(<RevealText text="One" onReveal={onReveal} />);
  rerender(<RevealText text={long} onReveal={onReveal} />);
  tick(12);
  expect(container.textContent).toBe('One more more more ');
  for (let count = 1; count < 67; count += 1) tick(12);
  expect(container.textContent).toBe(long);
  expect(onReveal).toHaveBeenCalledTimes(67);
});

it('goes on where the same text was left, in a row that is built again', () => {
  const first = render(<RevealText cacheKey="a" text="One" />);
  first.rerender(<RevealText cacheKey="a" text="One two three" />);
  tick(35);
  first.unmount();
  const second = render(<RevealText cacheKey="a" text="One two three" />);
  expect(second.container.textContent).toBe('One two ');
  second.rerender(<RevealText cacheKey="b" text="One two three" />);
  expect(second.container.textContent).toBe('One two three');
});

it('remembers the 1200 texts that were used last', () => {
  for (let at = 0; at < 1200; at += 1) keepRevealed(`${at}`, 'text');
  readRevealed('0');
  keepRevealed('new', 'text');
  expect([readRevealed('0'), readRevealed('1')]).toEqual(['text', undefined]);
});
