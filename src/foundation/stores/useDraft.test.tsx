import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it } from 'vitest';
import { clearStoredSession, storeTokens } from '../api/storedSession';
import { forgetFormerUser } from '../session/userScopedState';
import { forgetDrafts } from './DraftStore';
import { useDraft } from './useDraft';

const open = (offered: { name: string; note: string }) =>
  renderHook(() => useDraft('p/form', offered));

const endSession = () => clearStoredSession({ hasExpired: true });
const nothing = () => undefined;

beforeEach(() => storeTokens({ access_token: 'a' }));

it.each<[string, () => void, () => void, string]>([
  ['holds what an ended session has closed', endSession, nothing, 'Gate 2'],
  ['is empty after it was closed by hand', nothing, nothing, ''],
  ['is empty for another user', endSession, forgetFormerUser, ''],
  ['is empty once its project was gone', endSession, () => forgetDrafts('p'), ''],
])('a form %s, and shows what others have changed', (_what, before, after, note) => {
  const first = open({ name: 'Pilot', note: '' });
  act(() => first.result.current.change({ note: 'Gate 2' }));
  before();
  first.unmount();
  after();
  storeTokens({ access_token: 'b' });

  const second = open({ name: 'Two pilots', note: '' });
  const { fields, isWritten } = second.result.current;
  expect(fields).toEqual({ name: 'Two pilots', note });
  expect(isWritten).toBe(note !== '');
  second.unmount();
  expect(open({ name: '', note: '' }).result.current.fields.note).toBe('');
});

it('holds what was kept until an opening shows its fields', () => {
  const openMove = (shown: boolean) =>
    renderHook((isShown: boolean) => useDraft('p/move', { note: '' }, isShown), {
      initialProps: shown,
    });
  const first = openMove(true);
  act(() => first.result.current.change({ note: 'Gate 2' }));
  endSession();
  first.unmount();
  storeTokens({ access_token: 'b' });

  const hidden = openMove(false);
  expect(hidden.result.current.isWritten).toBe(false);
  hidden.unmount();
  const turned = openMove(false);
  turned.rerender(true);
  expect(turned.result.current).toMatchObject({ fields: { note: 'Gate 2' }, isWritten: true });
  turned.unmount();
  expect(openMove(true).result.current.fields.note).toBe('');
});
