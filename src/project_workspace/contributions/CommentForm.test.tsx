import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { CommentForm } from './CommentForm';
import { contributionsCopy } from './contributions.texts';

it('keeps what is written during the sending, and all of it when that fails', async () => {
  const texts = contributionsCopy('en');
  const sent: string[] = [];
  let settle = (_isSent: boolean) => {};
  const onSend = (body: string) => {
    sent.push(body);
    return new Promise<boolean>((resolve) => (settle = resolve));
  };
  render(<CommentForm draftId="a" texts={texts} onSend={onSend} />);
  const field = screen.getByRole<HTMLTextAreaElement>('textbox');
  const send = screen.getByRole<HTMLButtonElement>('button');

  await userEvent.type(field, '  ');
  expect(send.disabled).toBe(true);
  await userEvent.type(field, 'One');
  await userEvent.click(send);
  await userEvent.type(field, ' two');
  await act(async () => settle(false));
  expect(field.value).toBe('  One two');

  await userEvent.click(send);
  await userEvent.type(field, ' three');
  await act(async () => settle(true));
  expect([sent, field.value]).toEqual([['One', 'One two'], 'three']);
});
