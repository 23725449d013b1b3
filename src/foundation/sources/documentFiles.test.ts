/*
 * Pins down the file helpers with tables of input and expected result: extensions, the accept
 * list, sizes and names for saving.
 */
import { expect, it } from 'vitest';
import {
  documentAcceptList,
  documentExtensions,
  fileNameExtension,
  formatFileSize,
  sanitizeFileName,
} from './documentFiles';

it.each([
  ['Report.PDF', 'pdf', true],
  ['archive.tar.gz', 'gz', false],
  ['.env', 'env', true],
  ['old.doc', 'doc', false],
  ['README', '', false],
  ['notes.', '', false],
])('%s has the extension "%s"', (name, extension, isTaken) => {
  expect(fileNameExtension(name)).toBe(extension);
  expect(documentExtensions.includes(extension)).toBe(isTaken);
});

it('offers 34 kinds of files', () => {
  expect([documentExtensions.length, documentAcceptList.slice(0, 8)]).toEqual([34, '.txt,.md']);
});

// The unit is chosen before rounding, so one byte below 1 MB stays in KB and reads "1024.0". GB is
// the largest unit, which is why 5120 GB is not carried further.
it.each([
  [0, '--'],
  [NaN, '--'],
  [null, '--'],
  [1023, '1023 B'],
  [1024, '1.0 KB'],
  [1536, '1.5 KB'],
  [1024 ** 2 - 1, '1024.0 KB'],
  [1024 ** 3, '1.0 GB'],
  [5120 * 1024 ** 3, '5120.0 GB'],
])('%s bytes are "%s"', (bytes, expected) => {
  expect(formatFileSize(bytes)).toBe(expected);
});

// The emoji takes two UTF-16 units and would end at 121, so it is dropped whole rather than cut in
// half.
it.each([
  [' Q3 plan: final? ', 'Q3_plan-_final-'],
  ['Roadmap / Phase  2', 'Roadmap_-_Phase_2'],
  ['???', '-'],
  ['../../etc', '..-..-etc'],
  ['  ', 'project-summary'],
  [null, 'project-summary'],
  ['x'.repeat(300), 'x'.repeat(120)],
  [`${'x'.repeat(119)}😀`, 'x'.repeat(119)],
])('saves "%s" under a name that every system takes', (title, name) => {
  expect(sanitizeFileName(title, 'project-summary')).toBe(name);
});
