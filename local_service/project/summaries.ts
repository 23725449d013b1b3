/*
 * Lists a project's summaries, writes new ones from chosen documents and recordings, and renames
 * them. A new summary waits for the simulated work, gathers the passages of its sources, has
 * writeSummary turn them into text, and is then stored and reported. Records hold only the
 * author's id; withAuthor adds name and e-mail on the way out.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import type { ProjectSummary } from '../../src/foundation/records/projectSummary.ts';
import { supportedLanguages } from '../../src/foundation/ui_language/uiLanguage.ts';
import { jsonBody, noQuery, trimmedText } from '../contract.ts';
import { serverTime } from '../serverTime.ts';
import type { World } from '../world.ts';
import { editorsOnly, type ProjectEnv } from './access.ts';
import { report } from './activity.ts';
import { knowledgeOf } from './knowledge.ts';
import { writeSummary } from './writeSummary.ts';

const writingTakesMs = 4000;

/**
 * Either list may be empty, but not both.
 */
const order = z
  .strictObject({
    output_language: z.enum(supportedLanguages),
    title: trimmedText.optional(),
    prompt: trimmedText.optional(),
    document_ids: z.array(z.string()),
    recording_ids: z.array(z.string()),
  })
  .refine(
    ({ document_ids: documents, recording_ids: meetings }) =>
      documents.length + meetings.length > 0,
    'Expected a source',
  );

export const summaries = new Hono<ProjectEnv>()
  .get('/', noQuery, ({ json, var: { project, world } }) =>
    json(project.summaries.map((summary) => withAuthor(summary, world))),
  )

  .post('/', editorsOnly, jsonBody(order), async (context) => {
    const { world, project, me } = context.var;
    const { output_language: language, title, prompt, ...sources } = context.req.valid('json');
    // The wait comes before the sources are read, so the summary reflects what they hold when the
    // work ends, not when it was ordered.
    await world.work.wait(writingTakesMs);
    const sourceIds = [...sources.document_ids, ...sources.recording_ids];
    // Documents and recordings share one list of ids here. An id without passages is no error: it
    // adds no text but is still counted in document_count or meeting_count.
    const passages = knowledgeOf(project, world).filter(({ sourceId }) =>
      sourceIds.includes(sourceId),
    );
    const summary: ProjectSummary = {
      id: randomUUID(),
      title: title ?? project.name,
      summary: writeSummary({ project, passages, language, prompt }),
      status: 'done',
      created_at: serverTime(),
      generated_by: me.id,
      document_count: sources.document_ids.length,
      meeting_count: sources.recording_ids.length,
      transcript_count: sources.recording_ids.length * 148,
      chunk_count: passages.length,
    };
    // Put at the front, so the list reads newest first.
    project.summaries.unshift(summary);
    report(world, project, {
      actor: me,
      about: 'summary',
      key: 'project_summary_created',
      entity_type: 'summary',
      entity_id: summary.id,
      data: { summary_title: summary.title },
    });
    return context.json(withAuthor(summary, world), 201);
  })

  .patch(
    '/:summaryId',
    editorsOnly,
    jsonBody(z.strictObject({ title: trimmedText })),
    (context) => {
      const { world, project } = context.var;
      const summary = project.summaries.find(({ id }) => id === context.req.param('summaryId'));
      if (!summary) return context.json({ detail: 'This summary does not exist any more.' }, 404);
      // Changes the stored object in place; the text and its author stay as they were.
      summary.title = context.req.valid('json').title;
      return context.json(withAuthor(summary, world));
    },
  );

/**
 * Returns a copy, so the looked-up name never gets into the stored record and a later change of
 * name shows at the next read. If the author is gone, both fields are undefined and drop out of
 * the JSON.
 */
function withAuthor(summary: ProjectSummary, { people }: World): ProjectSummary {
  const author = people.find(({ id }) => id === summary.generated_by);
  return { ...summary, generated_by_name: author?.name, generated_by_email: author?.email };
}
