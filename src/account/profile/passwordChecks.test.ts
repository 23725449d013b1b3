import { expect, it } from 'vitest';
import { passwordChecks } from './passwordChecks';

it.each([
  ['x', '        ', '        ', [true, true, true]],
  ['  ', '1234567', '', [false, false, false]],
  ['x', '', '', [true, false, false]],
  ['x', '12345678', '12345678 ', [true, true, false]],
])('checks "%s", "%s" and "%s"', (currentPassword, newPassword, confirmPassword, passed) => {
  const checks = passwordChecks({ currentPassword, newPassword, confirmPassword });
  expect(checks.map((check) => check.passed)).toEqual(passed);
});
