/*
 * Lists a project's decks and starts new ones from chosen sources. The slides are written at once
 * and stored with the deck, together with the moment the work began. The client gets a record made
 * from that deck, and a refused order stores nothing.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import { supportedLanguages } from '../../src/foundation/ui_language/uiLanguage.ts';
import { breach, jsonBody, noQuery, trimmedText } from '../contract.ts';
import { editorsOnly, type ProjectEnv } from '../project/access.ts';
import { knowledgeOf } from '../project/knowledge.ts';
import { serverTime } from '../serverTime.ts';
import { deckRecord } from './deckRecord.ts';
import type { StoredDeck } from './StoredDeck.ts';
import { writeDeck } from './writeDeck.ts';

const ids = z.array(z.string());

/**
 * Any of the three lists may be empty, but not all of them.
 */
const order = z
  .strictObject({
    title: trimmedText,
    prompt: trimmedText.nullable(),
    output_language: z.enum(supportedLanguages),
    document_ids: ids,
    recording_ids: ids,
    summary_ids: ids,
  })
  .refine(
    (sent) => sent.document_ids.length + sent.recording_ids.length + sent.summary_ids.length > 0,
    'Expected a source',
  );

/** The decks of one project. */
export const projectDecks = new Hono<ProjectEnv>()
  .get('/', noQuery, ({ json, var: { project, world } }) =>
    json(project.decks.map((deck) => deckRecord(deck, world))),
  )

  .post('/generate', editorsOnly, jsonBody(order), (context) => {
    const { world, project, me } = context.var;
    const { title, output_language: language, ...sent } = context.req.valid('json');
    const sourceIds = [...sent.document_ids, ...sent.recording_ids, ...sent.summary_ids];
    const knownIds = [project.documents, project.meetings, project.summaries].flatMap((list) =>
      list.map(({ id }) => id),
    );
    // Ids of all three kinds are checked against one common list, and a single unknown one refuses
    // the order before a deck is made.
    if (!sourceIds.every((id) => knownIds.includes(id)))
      return breach(context, 'body: Expected sources of this project');
    // Passages keep the order of the project's knowledge, not that of the ids sent.
    const passages = knowledgeOf(project, world).filter(({ sourceId }) =>
      sourceIds.includes(sourceId),
    );
    // Two clocks are in use: this one gives the dates, and the work clock below marks when the
    // writing began, which a test can move on by itself.
    const now = serverTime();
    const deck: StoredDeck = {
      id: randomUUID(),
      title,
      ai_title: null,
      created_at: now,
      updated_at: now,
      created_by: me.id,
      document_count: sent.document_ids.length,
      meeting_count: sent.recording_ids.length,
      summary_count: sent.summary_ids.length,
      error: null,
      writtenSince: world.work.now(),
      slides: writeDeck({ project, title, language, passages }),
      design_config: { slides: {} },
      reveal_config: null,
      share_enabled: false,
      share_token: null,
      sharePassword: null,
    };
    // Put at the front, so that the list has the latest first.
    project.decks.unshift(deck);
    return context.json(deckRecord(deck, world), 201);
  });
