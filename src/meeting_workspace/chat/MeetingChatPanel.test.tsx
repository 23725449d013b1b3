/*
 * Drives the chat panel through its text field with a real conversation behind it and a mocked
 * `onSend`. One test checks which earlier turns go along with a question, the other which notices
 * stand after answers and failures.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { MeetingChatAnswer } from '../../foundation/records/chat';
import { MeetingChatPanel } from './MeetingChatPanel';
import { meetingChatTexts } from './MeetingChatPanel.texts';
import { MeetingConversation } from './MeetingConversation';

const texts = meetingChatTexts.en;

function openChat() {
  const onSend = vi.fn<(message: string, history: unknown) => Promise<MeetingChatAnswer>>();
  const conversation = new MeetingConversation();
  render(<MeetingChatPanel language="en" conversation={conversation} onSend={onSend} />);
  const ask = async (question: string) => {
    const field = screen.getByRole('textbox');
    fireEvent.change(field, { target: { value: question } });
    // The async `act` lets the mocked answer arrive and render before the next question is typed.
    await act(async () => fireEvent.keyDown(field, { key: 'Enter' }));
  };
  return { onSend, ask };
}

it('sends the last twelve turns along, the oldest first', async () => {
  const { onSend, ask } = openChat();
  for (let number = 1; number <= 8; number += 1) {
    onSend.mockResolvedValueOnce({ reply: `a${number}`, truncated: false });
    await ask(` q${number} `);
  }
  // The question arrives trimmed, and is not part of its own history.
  expect(onSend.mock.calls[0]).toEqual(['q1', []]);
  // Before q8 there are 14 turns, q1 to a7. The last twelve leave out q1 and a1, so they start at
  // q2.
  const turns = [2, 3, 4, 5, 6, 7].flatMap((number) => [
    { role: 'user', content: `q${number}` },
    { role: 'assistant', content: `a${number}` },
  ]);
  expect(onSend.mock.lastCall).toEqual(['q8', turns]);
});

it('says what the last answer rests on, and keeps a question that got none', async () => {
  const { onSend, ask } = openChat();
  onSend.mockResolvedValueOnce({ reply: 'In **May**.', truncated: true });
  await ask('When?');
  screen.getByText(texts.truncated);

  // Some servers answer without a reply, or with nothing at all.
  for (const answer of [{ truncated: false }, null]) {
    // `as never` lets through answers that the type forbids.
    onSend.mockResolvedValueOnce(answer as never);
    await ask('Where?');
    expect(screen.getByRole('alert').textContent).toBe(texts.error);
  }
  expect(screen.getAllByText('Where?')).toHaveLength(2);
  // Failed questions add no answer, so the notice still speaks of the one about May.
  screen.getByText(texts.truncated);

  onSend.mockResolvedValueOnce({ reply: 'In Osaka.', truncated: false });
  await ask('Where, please?');
  expect(screen.queryByRole('alert')).toBeNull();
  expect(screen.queryByText(texts.truncated)).toBeNull();
});
