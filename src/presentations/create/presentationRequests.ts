/*
 * Loads what a deck can be made from, carries the user's choice over to a newer load and orders
 * the deck. A load comes with everything ticked. `leaveOutAgain` takes such a load together with
 * the former state and unticks what was unticked there, so new sources stay ticked.
 * `orderPresentation` then sends the chosen ids and returns the deck only if the answer has an id.
 */
import { apiClient } from '../../foundation/api/apiClient';
import { projectPath } from '../../foundation/api/paths';
import { postOnce } from '../../foundation/lists/postOnce';
import type { PresentationItem } from '../../foundation/records/presentation';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import type { Recording } from '../../foundation/records/recording';
import { decksPath } from '../decks/deckRequests';
import { idsOf, loadSourceDocuments, loadSourceRecordings } from './generationSources';
import { readOrdered } from './readOrdered';

/** What a deck can be made from, and what is ticked of it. */
export type PresentationSources = {
  sourceDocuments: readonly ProjectDocument[];
  sourceRecordings: readonly Recording[];
  sourceSummaries: readonly ProjectSummary[];
  /**
   * The three lists of ids belong to the three lists of sources above, kind by kind.
   */
  selectedDocumentIds: readonly string[];
  selectedRecordingIds: readonly string[];
  selectedSummaryIds: readonly string[];
};

/**
 * As `former` in `leaveOutAgain` it changes nothing: without sources, none was left out.
 */
export const noPresentationSources: PresentationSources = {
  sourceDocuments: [],
  sourceRecordings: [],
  sourceSummaries: [],
  selectedDocumentIds: [],
  selectedRecordingIds: [],
  selectedSummaryIds: [],
};

/** All that the project has, all of it ticked. */
export async function loadPresentationSources(projectId: string): Promise<PresentationSources> {
  // All three have to arrive; one failure rejects the load as a whole.
  const [sourceDocuments, sourceRecordings, { data: sourceSummaries }] = await Promise.all([
    loadSourceDocuments(projectId),
    loadSourceRecordings(projectId),
    apiClient.get<ProjectSummary[]>(`${projectPath(projectId)}/summaries`, { fresh: true }),
  ]);
  return {
    sourceDocuments,
    sourceRecordings,
    sourceSummaries,
    selectedDocumentIds: idsOf(sourceDocuments),
    selectedRecordingIds: idsOf(sourceRecordings),
    selectedSummaryIds: idsOf(sourceSummaries),
  };
}

/** Leaves out again what was left out of `former`. */
export function leaveOutAgain(
  sources: PresentationSources,
  former: PresentationSources,
): PresentationSources {
  // What remains in `chosen` is taken for lists of ids. A new field of another sort has to be
  // picked out here as well, or its values end up among the ids.
  const { sourceDocuments, sourceRecordings, sourceSummaries, ...chosen } = former;
  const chosenIds = Object.values(chosen).flat();
  // If `former` had a and b with only a ticked, b is left out. A new load of a, b and c then keeps
  // a and c ticked.
  const leftOutIds = idsOf([...sourceDocuments, ...sourceRecordings, ...sourceSummaries]).filter(
    (id) => !chosenIds.includes(id),
  );
  // One list serves all three kinds, so an id left out in one kind is left out in the others too.
  const goesIn = (id: string) => !leftOutIds.includes(id);
  return {
    ...sources,
    selectedDocumentIds: sources.selectedDocumentIds.filter(goesIn),
    selectedRecordingIds: sources.selectedRecordingIds.filter(goesIn),
    selectedSummaryIds: sources.selectedSummaryIds.filter(goesIn),
  };
}

/**
 * Sent as it is, so the names of the fields are the ones the server gets.
 */
type PresentationOrder = {
  title: string;
  prompt: string | null;
  output_language: string;
  document_ids: readonly string[];
  recording_ids: readonly string[];
  summary_ids: readonly string[];
};

/** When the answer is lost, the project's list tells whether the deck is being made. */
export async function orderPresentation(projectId: string, order: PresentationOrder) {
  const path = decksPath(projectId);
  const ordered = await postOnce<PresentationItem>(`${path}/generate`, order, {
    list: { path },
    // The title alone identifies the order in the list, so another deck with the same title would
    // match too.
    isSame: ({ title }) => title === order.title,
  });
  // Throws an `ApiFailure` when the answer has no id, so callers get a deck or an error.
  return readOrdered(ordered);
}
