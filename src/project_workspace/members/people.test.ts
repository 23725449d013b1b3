import { expect, it } from 'vitest';
import { nameInitials, summaryAuthorName } from './people';
import { tagColorClass } from './tagColorClass';

it('colours a tag by its letters', () => {
  expect(['', 'a', 'api'].map(tagColorClass)).toEqual(['sky', 'violet', 'emerald']);
});

it('shortens names', () => {
  expect(['minh anh', 'x', ' 田中 ', 'a😀', ' ', null].map(nameInitials)).toEqual([
    'MI',
    'X',
    '田中',
    'A',
    'U',
    'U',
  ]);
});

it('names the author by what is known', () => {
  const author = { generated_by_name: '', generated_by_email: 'a@b.test', generated_by: '7' };
  expect([summaryAuthorName(author), summaryAuthorName(null)]).toEqual(['a@b.test', '']);
});
