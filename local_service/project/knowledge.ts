/*
 * Turns a project's records into short passages and finds those that fit a question. knowledgeOf
 * collects the sources and passagesOf cuts them into lines. findPassages then compares words, or
 * pairs of Japanese characters, which termsOf draws from question and passages alike. Nothing is
 * cached: the passages are built anew on each call.
 */
import { foldSearchText } from '../../src/foundation/text/foldSearchText.ts';
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage.ts';
import type { StoredProject } from '../records.ts';
import type { World } from '../world.ts';
import { documentRecord } from './documentRecord.ts';
import { languageOf } from './languageOf.ts';

/** A sentence or two of a source, which an answer can rest on. */
export type Passage = {
  id: string;
  source: 'document' | 'meeting' | 'contribution';
  sourceId: string;
  label: string;
  description: string;
  text: string;
  language: UiLanguage;
};

/** All that the assistant has read: documents, meetings, and contributions that were approved. */
export function knowledgeOf(project: StoredProject, world: World): Passage[] {
  // documentRecord is asked because the stored status says done even while a file is being read;
  // the call also ends work that is overdue. A document that is merely indexed again after a new
  // description stays in.
  const documents = project.documents.filter(
    (document) => documentRecord(document, world).ingestion_status === 'done',
  );
  const approved = project.contributions.filter(({ status }) => status === 'approved');
  return [
    ...documents.flatMap(({ id, name, description, file }) =>
      passagesOf(file.text, {
        source: 'document',
        sourceId: id,
        label: name,
        description: description ?? '',
      }),
    ),
    ...project.meetings.flatMap(({ id, name, created_at }) =>
      passagesOf(project.decisions[id] ?? '', {
        source: 'meeting',
        sourceId: id,
        label: name,
        description: `${name}, ${created_at.slice(0, 10)}`,
      }),
    ),
    ...approved.flatMap(({ id, title, body }) =>
      passagesOf(body ?? '', {
        source: 'contribution',
        sourceId: id,
        label: title,
        description: '',
      }),
    ),
  ];
}

function passagesOf(
  text: string,
  source: Pick<Passage, 'source' | 'sourceId' | 'label' | 'description'>,
): Passage[] {
  // Strips the marks of headings, quotes and lists, so "- The gate opens at six." is quoted
  // without its dash.
  const lines = text.split('\n').map((line) => line.replace(/^[#>*\-\s]+/, '').trim());
  // A line must end like a sentence, which drops headings and table rows. Numbering comes after
  // the filter, so a heading and one sentence yield a single passage ending in -1.
  return lines
    .filter((line) => /[.。?？!！]$/.test(line))
    .map((line, index) => ({
      ...source,
      id: `${source.sourceId}-${index + 1}`,
      text: line,
      language: languageOf(line),
    }));
}

/** The passages that share most with a question, the best first; rare words count for more. */
export function findPassages(passages: Passage[], question: string, most: number): Passage[] {
  const asked = termsOf(question);
  const termSets = passages.map(({ text, label }) => termsOf(`${label} ${text}`));
  const weights = new Map(
    [...asked].map((term) => {
      const uses = termSets.filter((terms) => terms.has(term)).length;
      // Of 10 passages, a term found in one weighs ln(1 + 10/2), about 1.79, and a term found in
      // nine ln(1 + 10/10), about 0.69. The added 1 avoids a division by zero for terms found
      // nowhere.
      return [term, Math.log(1 + passages.length / (1 + uses))];
    }),
  );
  const scored = passages
    .map((passage, index) => {
      // The index ties a passage to its terms, so scoring has to be done before the sort.
      const shared = [...asked].filter((term) => termSets[index]!.has(term));
      return { passage, score: shared.reduce((sum, term) => sum + weights.get(term)!, 0) };
    })
    .sort((first, second) => second.score - first.score);
  // Passages below half the best score are dropped: with a best of 2.4, the limit is 1.2. Equal
  // scores keep their order, documents before meetings before contributions.
  const best = scored[0]?.score ?? 0;
  return scored
    .filter(({ score }) => score > 0 && score >= best / 2)
    .slice(0, most)
    .map(({ passage }) => passage);
}

const smallWords =
  /^(the|and|are|was|were|for|with|from|that|this|has|have|had|did|does|can|will|you|our|any|about|what|when|where|which|who|why|how)$/;

/** Words of at least three letters, in the singular; of Japanese, which has no blanks, each pair of characters. */
function termsOf(text: string) {
  const folded = foldSearchText(text);
  // Small words must go before the plural s is cut, or "this" would slip through as "thi". The cut
  // needs three letters before the s, so "gates" becomes "gate" but "gas" stays.
  const words = (folded.match(/[a-z0-9]{3,}/g) ?? [])
    .filter((word) => !smallWords.test(word))
    .map((word) => word.replace(/(?<=[a-z]{3})s$/, ''));
  const runs = folded.match(/[\u3040-\u30ff\u4e00-\u9fff]{2,}/g) ?? [];
  // A run of three characters, such as 会議室, gives the two overlapping pairs 会議 and 議室.
  const pairs = runs.flatMap((run) =>
    Array.from(run.slice(1), (character, index) => run[index]! + character),
  );
  // Pairs of hiragana are mostly grammar.
  return new Set([...words, ...pairs.filter((pair) => !/^[\u3040-\u309f]+$/.test(pair))]);
}
