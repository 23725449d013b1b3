/*
 * Drives the presentation routes through a test world: editing, renumbering, sharing, and the
 * making of decks and designs. Each test asks for a world of its own. Within a test the requests
 * run one after another, since later ones rely on what earlier ones left.
 */
import { expect, it } from 'vitest';
import type {
  Design,
  PresentationBundle,
  PresentationItem,
} from '../../src/foundation/records/presentation.ts';
import { serializeSlidesForSave } from '../../src/presentations/editing/deckEdits.ts';
import { testWorld } from '../testWorld.ts';

const member = 'yuki@velmio.example';

it('takes a manager’s edits of a deck, and of a member the design only', async () => {
  const { visitPath } = testWorld();
  const manager = await visitPath('/api/v1/presentations/sampler');
  const other = await visitPath('/api/v1/presentations/sampler', member);
  const { slides } = await manager.get<PresentationBundle>('/bundle');
  const design_config = { slides: { 5: { textColor: '#112233' } } };
  // Only the third slide is changed; the others go back as they came.
  const edits = (changes: object) => ({
    design_config,
    slides: serializeSlidesForSave(slides).map((slide, place) => ({
      ...slide,
      ...(place === 2 && changes),
    })),
  });
  // A flag is two code points and four UTF-16 units, so 31 of them make 62 or 124, although a
  // reader counts 31.
  const attempts: [typeof manager, string, object, number][] = [
    [manager, '/editor', edits({ title: '🇻🇳'.repeat(31) }), 422],
    [manager, '/editor', edits({ variant: '' }), 422],
    [manager, '/editor', edits({ type: '' }), 422],
    [manager, '/editor', edits({ icon_key: null }), 422],
    [manager, '/editor', { design_config, slides: edits({}).slides.slice(1) }, 422],
    [other, '/editor', edits({ title: 'No' }), 403],
    [other, '/design', { design_config }, 200],
    [manager, '/editor', edits({ title: 'Yes' }), 200],
  ];
  const answers = [];
  // Awaited one by one, so that the answers stay in the order of the attempts.
  for (const [who, path, body] of attempts)
    answers.push((await who.request('PATCH', path, body)).status);
  expect(answers).toEqual(attempts.map(([, , , status]) => status));
  const saved = await other.get<PresentationBundle>('/bundle');
  // Equal to the slide as first read but for its title, so none of the refused values has stuck.
  expect(saved.slides[2]).toEqual({ ...slides[2], title: 'Yes' });
  expect(saved.design_config).toEqual(design_config);
});

it('counts slides anew when one comes or goes, and keeps their designs with them', async () => {
  const { visitPath } = testWorld();
  const { request, get } = await visitPath('/api/v1/presentations/kick-off');
  // The seeded slides are numbered 3 and 4, so 3 names the first of the two, and the new slide
  // becomes number 2 of 3.
  const wish = { after_index: 3, layout: 'timeline', variant: null };
  const added = await (await request('POST', '/slides', wish)).json();
  expect(added).toMatchObject({ slide_count: 3, inserted_slide_index: 2 });
  await request('PATCH', '/design', {
    design_config: { slides: { 1: { textColor: '#111111' }, 3: { textColor: '#333333' } } },
  });
  // Before this the slides are split, timeline, closing. Without the first, the closing slide
  // moves from 3 to 2 and takes its colour along, while the colour of slide 1 goes with its slide.
  expect((await request('DELETE', '/slides/1')).status).toBe(200);
  const { slides, design_config } = await get<PresentationBundle>('/bundle');
  expect(slides.map(({ index, layout }) => [index, layout])).toEqual([
    [1, 'timeline'],
    [2, 'closing'],
  ]);
  expect(design_config).toEqual({ slides: { 2: { textColor: '#333333' } } });
  // This leaves one slide, which the next request may not remove.
  await request('DELETE', '/slides/1');
  expect((await request('DELETE', '/slides/1')).status).toBe(409);
});

it('shows a shared deck to those who know its password, until sharing ends', async () => {
  const { call, visitPath } = testWorld();
  const { request } = await visitPath('/api/v1/presentations/steering-group');
  const answer = await request('POST', '/share', { password: 'quay' });
  const { share_token: token } = (await answer.json()) as PresentationItem;
  const path = `/api/v1/presentations/share/${token}`;
  const unlock = (password: string) => call('POST', `${path}/unlock`, { body: { password } });
  expect((await call('GET', `${path}/bundle`)).status).toBe(403);
  expect((await unlock('quai')).status).toBe(401);
  expect(await (await unlock('quay')).json()).toMatchObject({ id: 'steering-group' });
  await request('DELETE', '/share');
  // The token is the old one, and must lead nowhere now.
  expect((await call('GET', path)).status).toBe(404);
});

it('makes decks and designs in its own time', async () => {
  const { visit, control } = testWorld();
  // The work clock is held, so that nothing ends before the first look, however slowly the test
  // runs.
  await control('work', { pace: 'held' });
  const { request, get } = await visit('harbour-logistics');
  const sources = { document_ids: ['harbour-logistics-document-1'], recording_ids: [] };
  const order = { prompt: null, output_language: 'en', summary_ids: [], ...sources };
  for (const title of ['A good one', 'Will fail'])
    await request('POST', '/presentations/generate', { ...order, title });
  const briefs = [{ name: 'App', title: 'Yard app', ba_summary: 'Large type.', theme_id: '' }];
  const form = new FormData();
  // The fields are appended in the order that the route demands, and the summary repeats the only
  // prompt word for word.
  form.append('title', 'Yard app');
  form.append('ba_summary', 'Large type.');
  form.append('design_briefs', JSON.stringify(briefs));
  form.append('output_language', 'en');
  expect((await request('POST', '/designs/generate', form)).status).toBe(201);

  const look = async () => {
    const decks = await get<PresentationItem[]>('/presentations');
    const designs = await get<Design[]>('/designs');
    return [...decks.slice(0, 2), designs[0]!].map(({ status }) => status);
  };
  expect(await look()).toEqual(['generating', 'generating', 'generating']);
  // Ten seconds are more than the eight that a drawing takes.
  await control('work', { seconds: 10 });
  // New decks stand first, so “Will fail”, which was asked for last, leads the list.
  expect(await look()).toEqual(['error', 'done', 'done']);
});
