/*
 * Plays two stories through the HTTP routes of a test world. The first moves the work clock by
 * hand to watch uploads pass through their stages, then asks and summarises from what was read.
 * The second takes a contribution through the rights of its author, another member and an admin,
 * and checks what approval leaves behind. Within each story the steps build on one another, so
 * their order matters.
 */
import { expect, it } from 'vitest';
import type { ProjectDocument } from '../../src/foundation/records/projectDocument.ts';
import type { ProjectSummary } from '../../src/foundation/records/projectSummary.ts';
import { testWorld } from '../testWorld.ts';

/**
 * Repeats one field name for several files, which is how a form sends a list.
 */
function formOf(part: string, ...names: string[]) {
  const form = new FormData();
  for (const name of names) form.append(part, new File(['The gate opens at six.'], name));
  return form;
}

it('reads documents step by step, and then writes and answers from them', async () => {
  const { visit, control } = testWorld();
  const { request, get } = await visit('board-game');
  const states = async () =>
    (await get<ProjectDocument[]>('/documents')).map(
      ({ name, ingestion_status: read, vector_status: indexed }) => `${name} ${read} ${indexed}`,
    );
  await control('work', { pace: 'held' });
  // The second rules.txt replaces the first and moves to the front, hence two documents below, not
  // three. The name broken.pdf is what makes its reading fail.
  for (const name of ['rules.txt', 'broken.pdf', 'rules.txt'])
    expect((await request('POST', '/documents', formOf('file', name))).status).toBe(201);

  expect(await states()).toEqual(['rules.txt pending queued', 'broken.pdf pending queued']);
  // Three seconds lie between the limits of 2 and 5 seconds, so both files are being processed.
  await control('work', { seconds: 3 });
  expect(await states()).toEqual(['rules.txt processing queued', 'broken.pdf processing queued']);
  // That makes ten seconds in all: past the 9 at which reading is finished, and past the 5 at
  // which a broken file fails.
  await control('work', { seconds: 7 });
  expect(await states()).toEqual(['rules.txt done synced', 'broken.pdf error queued']);

  await control('work', { pace: 'hurried' });
  const question = { message: 'When does the gate open?', history: [] };
  // "opens" loses its s and so matches "open" in the question, and "gate" matches as it is. The
  // list of references must have exactly one entry.
  expect(await (await request('POST', '/chat', question)).json()).toMatchObject({
    answer: 'The gate opens at six.',
    references: [{ source_label: 'rules.txt' }],
  });
  const [document] = await get<ProjectDocument[]>('/documents');
  const order = { output_language: 'en', document_ids: [document!.id], recording_ids: [] };
  expect((await request('POST', '/summaries', order)).status).toBe(201);
  const [summary] = await get<ProjectSummary[]>('/summaries');
  expect(summary!.summary).toContain('The gate opens at six.');
});

it('lets members discuss a contribution, and admins decide on it and take its files over', async () => {
  const { visit } = testWorld();
  const author = await visit('harbour-logistics', 'yuki@velmio.example');
  const other = await visit('harbour-logistics', 'vy@velmio.example');
  const admin = await visit('harbour-logistics', 'minh@velmio.example');
  const texts = { title: 'Earlier gate', body: 'Open at five.' };
  const { id } = (await (await author.request('POST', '/contributions', texts)).json()) as {
    id: string;
  };
  const path = `/contributions/${id}`;
  const attached = await author.request(
    'POST',
    `${path}/attachments`,
    formOf('files', 'a.md', 'b.md'),
  );
  const [first] = (await attached.json()) as { id: string }[];
  const comment = await other.request('POST', `${path}/comments`, { body: 'At last.' });
  const { id: commentId } = (await comment.json()) as { id: string };

  // The refusals rest on different rules. The author can't delete the comment because someone else
  // wrote it; its writer can't delete it at the end because the contribution is approved by then.
  const steps: [typeof author, string, string, object | undefined, number][] = [
    [other, 'PATCH', '', { status: 'closed' }, 403],
    [author, 'PATCH', '', { status: 'closed' }, 200],
    [author, 'PATCH', '', { status: 'open' }, 200],
    [author, 'PATCH', '', { status: 'rejected' }, 403],
    [author, 'DELETE', `/comments/${commentId}`, undefined, 403],
    [author, 'POST', '/approve', { attachment_ids: [] }, 403],
    [admin, 'POST', '/approve', { attachment_ids: [first!.id] }, 200],
    [other, 'DELETE', `/comments/${commentId}`, undefined, 403],
  ];
  const answers = [];
  // One request at a time, since each answer depends on the state that the earlier ones left.
  for (const [who, method, place, body] of steps)
    answers.push((await who.request(method, path + place, body)).status);
  expect(answers).toEqual(steps.map(([, , , , status]) => status));

  const names = (await other.get<ProjectDocument[]>('/documents')).map(({ name }) => name);
  expect(names).toContain('a.md');
  expect(names).not.toContain('b.md');
  // The file that wasn't chosen stays attached, with no document to its name.
  expect(await other.get(`${path}/attachments`)).toMatchObject([
    { name: 'a.md', added_to_project_document_id: expect.any(String) as string },
    { name: 'b.md', added_to_project_document_id: null },
  ]);
});
