/*
 * Lists a project's designs, proposes prompts out of its sources and starts new designs from a
 * form. An order is read and checked as a whole before anything is stored, so a refused one adds
 * no design. Accepted briefs become designs at the front of the project's list, still in the
 * making, and a later read ends the drawing once its time is up.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { supportedLanguages } from '../../../src/foundation/ui_language/uiLanguage.ts';
import { breach, jsonBody, noQuery, query, trimmedText } from '../../contract.ts';
import type { ProjectEnv } from '../../project/access.ts';
import { report } from '../../project/activity.ts';
import { knowledgeOf } from '../../project/knowledge.ts';
import { serverTime } from '../../serverTime.ts';
import { designRecord } from './designRecord.ts';
import { designThemes } from './designThemes.ts';
import type { StoredDesign } from './StoredDesign.ts';
import { writeBriefs } from './writeBriefs.ts';

const readingTakesMs = 4000;

const language = z.enum(supportedLanguages);

/**
 * Either list may be empty, but not both.
 */
const sources = z
  .strictObject({ document_ids: z.array(z.string()), recording_ids: z.array(z.string()) })
  .refine((sent) => sent.document_ids.length + sent.recording_ids.length > 0, 'Expected a source');

const brief = z.strictObject({
  name: z.string(),
  title: trimmedText,
  ba_summary: trimmedText,
  theme_id: z.enum(['', ...designThemes.map(({ id }) => String(id))]),
});

type Brief = z.infer<typeof brief>;

/**
 * The sequence of these keys matters: the form's fields must arrive in just this order.
 */
const order = z.strictObject({
  title: trimmedText,
  ba_summary: trimmedText,
  design_briefs: z.array(brief).min(1),
  output_language: language,
});

/** The designs of one project; every member may ask for more. */
export const projectDesigns = new Hono<ProjectEnv>()
  .get('/', noQuery, ({ json, var: { project, world } }) =>
    json(project.designs.map((design) => designRecord(design, world))),
  )
  .get('/themes', noQuery, (context) => context.json(designThemes))

  .post(
    '/summary',
    query(z.strictObject({ output_language: language })),
    jsonBody(sources),
    async (context) => {
      const { project, world } = context.var;
      const { document_ids: documentIds, recording_ids: meetingIds } = context.req.valid('json');
      const sourceIds = [...documentIds, ...meetingIds];
      const knownIds = [...project.documents, ...project.meetings].map(({ id }) => id);
      // One id from outside the project refuses the whole request, before any time is spent
      // waiting.
      if (!sourceIds.every((id) => knownIds.includes(id)))
        return breach(context, 'body: Expected sources of this project');
      await world.work.wait(readingTakesMs);
      const briefs = writeBriefs({
        project,
        passages: knowledgeOf(project, world).filter((each) => sourceIds.includes(each.sourceId)),
        language: context.req.valid('query').output_language,
      });
      if (sourceIds.length > 1) return context.json({ design_briefs: briefs });
      // A single source yields a single prompt, with or without the list.
      const { ba_summary } = briefs[0]!;
      // One document gives the prompt and an empty list; one recording gives the prompt alone,
      // since spreading false adds nothing.
      return context.json({ ba_summary, ...(documentIds.length > 0 && { design_briefs: [] }) });
    },
  )

  .post('/generate', noQuery, async (context) => {
    const { project, world, me } = context.var;
    const sent = await readOrder(context);
    if (typeof sent === 'string') return breach(context, `body: ${sent}`);
    const made = sent.design_briefs.map((each) => startDesign(each, me.id, world.work.now()));
    // Added in one call, the new designs keep the order of their briefs: A and B before an old C
    // give A, B, C.
    project.designs.unshift(...made);
    for (const design of made)
      report(world, project, {
        actor: me,
        about: 'design',
        key: 'project_design_created',
        entity_type: 'design',
        entity_id: design.id,
        data: { design_title: design.title },
      });
    const records = made.map((design) => designRecord(design, world));
    // The answer has three shapes, and the client must know them all.
    if (records.length > 1) return context.json({ designs: records }, 201);
    // One brief gives a list of one if files came along, and a bare record if not.
    return context.json(sent.files.length > 0 ? records : records[0], 201);
  });

/** The order, or what is wrong with it. */
async function readOrder(context: Context<ProjectEnv>) {
  const form = await context.req.formData();
  const files = form.getAll('files');
  const names = [...form.keys()].filter((name) => name !== 'files');
  // Title, files, language is refused, because moving the files to the end gives another sequence
  // of keys.
  if (String([...form.keys()]) !== String([...names, ...files.map(() => 'files')]))
    return 'Expected the files at the end';
  // This also catches a field that is missing or sent twice.
  if (String(names) !== String(Object.keys(order.shape))) return 'Expected other fields, or order';
  // Either the type or the ending of the name is enough, as a file's type may be empty.
  const isPicture = (file: File) =>
    /^image\/(png|jpe?g|webp)$/.test(file.type) || /\.(png|jpe?g|webp)$/i.test(file.name);
  if (!files.every((file) => file instanceof File && isPicture(file)))
    return 'Expected PNG, JPEG or WebP files';
  // Whatever throws in here, be it broken JSON or a field that the schema refuses, becomes the
  // complaint that the caller sends back.
  try {
    const fields = Object.fromEntries(names.map((name) => [name, form.get(name)]));
    const briefs: unknown = JSON.parse(z.string().parse(fields.design_briefs));
    const read = order.parse({ ...fields, design_briefs: briefs });
    // Prompts A and B must come as A, a blank line, three dashes, a blank line, B. Those inside
    // the JSON need no care for line ends, because there they are escaped characters, which a form
    // leaves alone.
    const prompts = read.design_briefs.map((each) => each.ba_summary).join('\n\n---\n\n');
    // Browsers write line ends of form fields their own way.
    if (read.ba_summary.replaceAll('\r\n', '\n') !== prompts)
      return 'Expected all prompts in ba_summary';
    return { ...read, files };
  } catch (failure) {
    return String(failure);
  }
}

function startDesign({ name, title, ba_summary }: Brief, authorId: string, now: number) {
  // Only lines that begin with a dash and a space become rows, five at most. Slicing from 2 to 62
  // drops that beginning and keeps up to 60 characters.
  const rows = ba_summary
    .split('\n')
    .filter((line) => line.startsWith('- '))
    .slice(0, 5)
    .map((line): [string, string] => [line.slice(2, 62), '']);
  // The screens are complete from the start; the record hides them until the drawing ends. An
  // empty name falls back to the title. The rows are reversed as a copy, so the first screen keeps
  // its order.
  const design: StoredDesign = {
    id: randomUUID(),
    title,
    created_by: authorId,
    created_at: serverTime(),
    updated_at: serverTime(),
    ba_summary,
    error: null,
    drawnSince: now,
    accent: '#1e3a8a',
    screens: [
      { id: 'start', title: name || title, heading: title, rows },
      { id: 'details', title: 'Details', heading: name || title, rows: rows.toReversed() },
    ],
  };
  return design;
}
