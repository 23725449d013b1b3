import { Activity, useEffect } from 'react';
import { render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useLastingEffect } from './useLastingEffect';

const log: string[] = [];

function Screen({ text }: { text: string }) {
  useEffect(() => {
    log.push('shown');
    return () => void log.push('hidden');
  }, []);
  useLastingEffect(() => {
    log.push(`begins ${text}`);
    return () => void log.push(`ends ${text}`);
  }, [text]);
  return null;
}

it('goes on while its tab is hidden, and ends with its component', () => {
  const tab = (mode: 'visible' | 'hidden', text: string) => (
    <Activity mode={mode}>
      <Screen text={text} />
    </Activity>
  );
  const { rerender, unmount } = render(tab('visible', 'a'));
  rerender(tab('hidden', 'a'));
  rerender(tab('hidden', 'b'));
  rerender(tab('visible', 'b'));
  expect(log).toEqual(['begins a', 'shown', 'hidden', 'ends a', 'begins b', 'shown']);
  rerender(tab('hidden', 'b'));
  unmount();
  expect(log.slice(6)).toEqual(['hidden', 'ends b']);
});
