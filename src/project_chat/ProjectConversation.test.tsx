import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { apiClient } from '../foundation/api/apiClient';
import { ApiFailure, RequestCancelled } from '../foundation/api/failures';
import { ProjectConversation } from './ProjectConversation';

let post: MockInstance<typeof apiClient.post>;

beforeEach(() => {
  vi.useFakeTimers();
  post = vi.spyOn(apiClient, 'post');
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const answered = (answer: string) => post.mockResolvedValueOnce({ data: { answer } } as never);
const refused = (status?: number, detail?: unknown) =>
  post.mockRejectedValueOnce(new ApiFailure('', status ? { status, data: { detail } } : undefined));
const dropped = () => post.mockRejectedValueOnce(new RequestCancelled());

async function ask(chat: ProjectConversation, question: string) {
  chat.setDraft(question);
  const asked = chat.sendProjectChatMessage();
  await vi.runAllTimersAsync();
  await asked;
}

it('sends the last eight turns along, a question without an answer like any other', async () => {
  const chat = new ProjectConversation('p');
  for (const number of [1, 2, 3, 4]) {
    answered(`a${number}`);
    await ask(chat, ` q${number} `);
  }
  refused(400, 'Not now.');
  await ask(chat, 'q5');
  expect(chat.getSnapshot()).toMatchObject({ isWaiting: false, failure: { reason: 'Not now.' } });

  answered('a6');
  await ask(chat, 'q6');
  const turns = ['a1', 'q2', 'a2', 'q3', 'a3', 'q4', 'a4', 'q5'].map((content) => ({
    role: content.startsWith('q') ? 'user' : 'assistant',
    content,
  }));
  expect(post.mock.calls[0]?.slice(0, 2)).toEqual([
    '/api/v1/projects/p/chat',
    { message: 'q1', history: [] },
  ]);
  expect(post.mock.lastCall?.[1]).toEqual({ message: 'q6', history: turns });
  expect(chat.getSnapshot().failure).toBeNull();
});

it.each([
  ['no answer at all', () => refused(), 2],
  ['408', () => refused(408), 2],
  ['429', () => refused(429), 2],
  ['503', () => refused(503), 2],
  ['422', () => refused(422), 1],
  ['401', () => refused(401), 1],
  ['the end of its session', dropped, 1],
])('after %s', async (_name, befall, times) => {
  const chat = new ProjectConversation('p');
  befall();
  befall();
  chat.setDraft('Why?');
  const asked = chat.sendProjectChatMessage();
  await vi.advanceTimersByTimeAsync(899);
  expect(post).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1);
  await asked;
  expect(post).toHaveBeenCalledTimes(times);
  expect(chat.getSnapshot()).toMatchObject({
    messages: [{ role: 'user', content: 'Why?' }],
    failure: { reason: '' },
  });
});

it('sends one question at a time, and keeps what is written meanwhile', async () => {
  const chat = new ProjectConversation('p');
  let answer = (_reply: never) => {};
  post.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  chat.setDraft('First?');
  const asked = chat.sendProjectChatMessage();
  chat.setDraft('Second?');
  await chat.sendProjectChatMessage();
  answer({ data: { answer: 'Yes.' } } as never);
  await asked;
  expect(post).toHaveBeenCalledTimes(1);
  expect(chat.getSnapshot()).toMatchObject({
    draft: 'Second?',
    isWaiting: false,
    messages: [{ content: 'First?' }, { content: 'Yes.' }],
  });
});

it('hands a question that is being written to the next conversation, until it is sent', async () => {
  new ProjectConversation('left').setDraft('Who signs');
  const chat = new ProjectConversation('left');
  expect(chat.getSnapshot().draft).toBe('Who signs');
  expect(new ProjectConversation('other').getSnapshot().draft).toBe('');
  answered('Tom.');
  await ask(chat, 'Who signs it?');
  expect(new ProjectConversation('left').getSnapshot().draft).toBe('');
  refused(401);
  await ask(chat, 'And when?');
  expect(new ProjectConversation('left').getSnapshot().draft).toBe('And when?');
});
