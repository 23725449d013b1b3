import { z } from 'zod';
import { supportedLanguages } from '../../src/foundation/ui_language/uiLanguage.ts';
import { knowledgeOf, type Passage } from '../project/knowledge.ts';
import type { Desk } from './planEnv.ts';

/** What the assistant shall work from, and in which language. */
export const sources = {
  document_ids: z.array(z.string()),
  recording_ids: z.array(z.string()),
  output_language: z.enum(supportedLanguages),
};

const schema = z.strictObject(sources);

export type Sources = z.infer<typeof schema>;

/** What the chosen sources say, first that in the wanted language, and of each source something. */
export function passagesFrom({ project, world }: Desk, wanted: Sources): Passage[] {
  const ids = new Set([...wanted.document_ids, ...wanted.recording_ids]);
  const found = knowledgeOf(project, world).filter(({ sourceId }) => ids.has(sourceId));
  const isForeign = ({ language }: Passage) => Number(language !== wanted.output_language);
  const placeInSource = new Map<Passage, number>();
  const counts = new Map<string, number>();
  for (const passage of found) {
    const place = counts.get(passage.sourceId) ?? 0;
    placeInSource.set(passage, place);
    counts.set(passage.sourceId, place + 1);
  }
  return found.toSorted(
    (one, other) =>
      isForeign(one) - isForeign(other) || placeInSource.get(one)! - placeInSource.get(other)!, // each has its place
  );
}
