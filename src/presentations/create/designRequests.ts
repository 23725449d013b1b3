/*
 * Makes the server calls for new designs: loading sources and themes, asking for proposals and
 * ordering the designs. The ids of loaded sources go into `proposeDesigns`, and briefs go into
 * `orderDesigns`. Proposed briefs may lack fields or be missing altogether, while an order takes
 * complete ones, so the caller has to fill the gaps in between.
 */
import { apiClient } from '../../foundation/api/apiClient';
import { writingLimits } from '../../foundation/api/timeLimits';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { postOnce } from '../../foundation/lists/postOnce';
import type { Design, DesignBrief, DesignTheme } from '../../foundation/records/presentation';
import { designsPath } from '../designsPath';
import { loadSourceDocuments, loadSourceRecordings } from './generationSources';
import { readOrdered } from './readOrdered';

export async function loadDesignSources(projectId: string) {
  // The three requests run side by side, and if one fails, the whole load fails: there is no
  // partial result.
  const [sourceDocuments, sourceRecordings, { data: themes }] = await Promise.all([
    loadSourceDocuments(projectId),
    loadSourceRecordings(projectId),
    apiClient.get<DesignTheme[]>(`${designsPath(projectId)}/themes`),
  ]);
  return { sourceDocuments, sourceRecordings, themes };
}

type PromptOrder = {
  documentIds: readonly string[];
  recordingIds: readonly string[];
  language: UiLanguage;
};

/** The server proposes several designs, or writes a single prompt. */
export type DesignProposal = {
  /**
   * May be null, absent or hold incomplete briefs; `ba_summary` then has to be looked at
   * separately, since it can be missing too.
   */
  design_briefs?: Partial<DesignBrief>[] | null;
  ba_summary?: string | null;
};

/**
 * The ids travel in the body, the language as a query parameter.
 */
export const proposeDesigns = async (
  projectId: string,
  { documentIds, recordingIds, language }: PromptOrder,
) =>
  (
    await apiClient.post<DesignProposal>(
      `${designsPath(projectId)}/summary`,
      { document_ids: documentIds, recording_ids: recordingIds },
      { ...writingLimits, params: { output_language: language } },
    )
  ).data;

type DesignOrder = {
  briefs: readonly DesignBrief[];
  referenceImages: readonly File[];
  language: UiLanguage;
};

export async function orderDesigns(
  projectId: string,
  { briefs, referenceImages, language }: DesignOrder,
): Promise<Design[]> {
  // A form, because files go along. It carries only text and files, hence the briefs as JSON.
  const form = new FormData();
  // The first brief's title stands for the whole order. Without briefs it is empty.
  form.append('title', briefs[0]?.title ?? '');
  // Prompts 'A' and 'B' become one text with a '---' line between them. The same prompts are also
  // inside `design_briefs`.
  form.append('ba_summary', briefs.map(({ ba_summary: prompt }) => prompt).join('\n\n---\n\n'));
  form.append('design_briefs', JSON.stringify(briefs));
  form.append('output_language', language);
  // `append` keeps every picture under the one field name, where `set` would keep only the last.
  for (const image of referenceImages) form.append('files', image);
  const path = designsPath(projectId);
  // The answer may hold all designs. When it is lost, the first one in the project's list stands for them.
  const data = (await postOnce<Design>(`${path}/generate`, form, {
    list: { path },
    // Has to compare with the same title that was put into the form, or a lost order isn't
    // recognised in the list.
    isSame: ({ title }) => title === briefs[0]?.title,
  })) as { designs: Design[] } | Design | Design[];
  // Brings three shapes of answer to one list: { designs: [a, b] } gives [a, b], a lone a gives
  // [a], and [a, b] stays as it is, since `flat` removes the extra level. One entry without an id
  // makes `readOrdered` throw for the whole order.
  return ('designs' in data ? data.designs : [data].flat()).map(readOrdered);
}
