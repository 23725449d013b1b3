import { expect, it } from 'vitest';
import { workflowColumnTone } from './workflowColumnTone';

it('colours columns by name, else by their saved place', () => {
  const columns = ['teal', 'green', null, undefined, 'red', ''].map((color, place) => ({
    id: String(place),
    title: '',
    color,
  }));
  const tones = [...columns.map(({ id }) => id), 'gone'].map((id) =>
    workflowColumnTone(id, columns),
  );
  expect(tones).toEqual(['sky', 'green', 'amber', 'emerald', 'red', 'sky', 'sky']);
});
