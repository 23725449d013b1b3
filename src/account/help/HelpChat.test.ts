/*
 * Holds one conversation of five questions with `apiClient.post` mocked, then checks the requests
 * that were sent and the state that is left. The replies cover a usable answer, a blank one, a
 * failed request and an empty object.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { HelpChat } from './HelpChat';

afterEach(() => vi.restoreAllMocks());

it('sends the last eight turns along, greeting and failures among them', async () => {
  const post = vi.spyOn(apiClient, 'post');
  const chat = new HelpChat('en');
  const ask = async (question: string, answer: object | null) => {
    if (answer) post.mockResolvedValueOnce({ data: answer } as never);
    else post.mockRejectedValueOnce(new Error('offline'));
    // The question must take the place of this draft, and the second `ask` below must be dropped
    // while the first is waiting.
    chat.setDraft('to be lost');
    chat.ask(question);
    chat.ask('while one is under way');
    await vi.waitFor(() => expect(chat.getSnapshot().isWaiting).toBe(false));
  };
  const failure = 'I could not reach the FAQ assistant. Please try again.';

  await ask(' one ', { answer: '1' });
  await ask('two', { answer: ' ' });
  await ask('three', null);
  await ask('four', { answer: '4' });
  await ask('five', {});

  const sent = post.mock.calls.map(([, body]) => body as { message: string; history: object[] });
  expect(sent[0]).toEqual({
    message: 'one',
    language: 'en',
    history: [{ role: 'assistant', content: chat.getSnapshot().messages[0]?.content }],
  });
  // Before the fifth question there are nine turns, the greeting and four pairs; the last eight
  // leave the greeting out.
  expect(sent[4]?.history).toEqual(
    ['one', '1', 'two', failure, 'three', failure, 'four', '4'].map((content, index) => ({
      role: index % 2 ? 'assistant' : 'user',
      content,
    })),
  );
  // One greeting and five pairs make 11, so the dropped questions left no message.
  expect(chat.getSnapshot()).toMatchObject({ draft: '', messages: { length: 11 } });
});
