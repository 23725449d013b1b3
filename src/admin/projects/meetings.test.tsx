import { act, render, renderHook, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { type DoneAction, MeetingActionNotice } from './MeetingActionNotice';
import { useProjectMeetings } from './useProjectMeetings';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('asks for the meetings of a project once, also when it has none, and again after a failure', async () => {
  const get = vi.spyOn(apiClient, 'get').mockRejectedValueOnce(new Error('no answer'));
  get.mockResolvedValue({ data: { items: [] } } as never);
  const { result } = renderHook(() => useProjectMeetings());
  await act(async () => result.current.want('harbour'));
  expect(result.current.of('harbour')).toMatchObject({ items: null, isLoading: false });
  act(() => result.current.want('harbour'));
  await act(async () => result.current.want('harbour'));
  await act(async () => result.current.want('harbour'));
  expect(result.current.of('harbour')).toEqual({ items: [], isLoading: false, error: '' });
  expect(get).toHaveBeenCalledTimes(2);
});

it('tells of each action for 3.2 seconds, even when the same one is done again', () => {
  vi.useFakeTimers();
  const onGone = vi.fn<() => void>();
  const notice = (done: DoneAction) => (
    <LanguageProvider>
      <MeetingActionNotice done={done} onGone={onGone} />
    </LanguageProvider>
  );
  const { rerender } = render(notice({ name: 'Kick-off', action: 'delete' }));
  vi.advanceTimersByTime(3000);
  rerender(notice({ name: 'Kick-off', action: 'delete' }));
  vi.advanceTimersByTime(3000);
  expect(onGone).not.toHaveBeenCalled();
  expect(screen.getByRole('status').textContent).toBe('Meeting "Kick-off" was deleted.');
  vi.advanceTimersByTime(200);
  expect(onGone).toHaveBeenCalledOnce();
});
