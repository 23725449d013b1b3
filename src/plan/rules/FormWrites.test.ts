import { expect, it } from 'vitest';
import { ApiFailure } from '../../foundation/api/failures';
import { OfflineRequestBlocked } from '../../foundation/api/offlineGate';
import { FormWrites, type WrittenForm } from './FormWrites';

type Form = { title: string; body: string };

const lost = new ApiFailure('Network Error');
const heldBack = new OfflineRequestBlocked('offline_action');
const refused = new ApiFailure('', { status: 422, data: null });

it.each<[string, Error[], string[]]>([
  ['lost', [lost], ['Gate', 'Gate', 'Horn']],
  ['lost, and then held back', [lost, heldBack], ['Gate', 'Gate', 'Gate', 'Horn']],
  ['refused', [refused], ['Gate', 'Horn']],
])(
  'makes one record though a write was %s and the form changed since',
  async (_what, failures, titles) => {
    const made: Form[] = [];
    const doneIds = new Set<string>();
    const sent: string[] = [];
    const send = async ({ record, form }: WrittenForm<Form, Form>, requestId: string) => {
      sent.push(form.title);
      const failure = failures.shift();
      if (failure && failure !== lost) throw failure;
      if (record) record.title = form.title;
      else if (!doneIds.has(requestId)) made.push({ ...form });
      doneIds.add(requestId);
      if (failure) throw failure;
      return made[0]!;
    };
    const writes = new FormWrites<Form, Form>();
    const save = async (title: string) => {
      const blank = { title: '', body: '' };
      const written = { record: null, opened: blank, form: { ...blank, title } };
      const settled = await writes.settle(written, send, (record) => ({ ...record }));
      await writes.send(settled, send);
      return settled.form;
    };
    expect(await save('Gate').catch(() => null)).toBeNull();
    // A colleague goes on with what has arrived.
    for (const record of made) record.body = 'Theirs';
    const form = await save('Horn').catch(() => save('Horn'));
    expect(sent).toEqual(titles);
    expect(made).toEqual([form]);
    expect(form.title).toBe('Horn');
  },
);
