/*
 * Turns a seed into the stored records of a project and writes them into that project in place.
 * plantHoldings builds the documents first, hands them to the contributions, which link
 * attachments to them, and derives the history from the same seed through plantHistory and
 * plantEntry. Decisions are paired with the project's meetings by position, so they are set before
 * plantMeetings adds further meetings and the list is sorted. Ids are made from the project's id
 * and a position, and days in the seed become times relative to now.
 */
import type {
  HistoryEntry,
  Person,
  ProjectHoldings,
  StoredContribution,
  StoredDocument,
  StoredProject,
} from '../../records.ts';
import { daysAgo } from '../../serverTime.ts';
import { seedPeople } from '../people.ts';
import { plantMeetings } from '../meetings/plantMeeting.ts';
import type { DocumentSeed, EventSeed, HoldingsSeed } from './HoldingsSeed.ts';
import { sampleFile } from './sampleFile.ts';

const longestHistory = 45;

/** Fills a project with what its seed tells; the history follows from the rest. */
export function plantHoldings(project: StoredProject, seed: HoldingsSeed): void {
  const documents = seed.documents.map((document, index) =>
    plantDocument(document, `${project.id}-document-${index + 1}`),
  );
  const contributions = seed.contributions.map((contribution, index) =>
    plantContribution(contribution, `${project.id}-contribution-${index + 1}`, documents),
  );
  // document_count takes the documents older than the summary, but at least two: with documents 3,
  // 7 and 12 days old, a summary from day 2 gets 3, and one from day 10 gets 2 instead of 1.
  // Decisions go to the meetings present at this point; a meeting without one gets an empty
  // string.
  const holdings: Partial<ProjectHoldings> = {
    documents,
    contributions,
    summaries: seed.summaries.map(({ title, by, day, text }, index) => ({
      id: `${project.id}-summary-${index + 1}`,
      title,
      summary: text,
      status: 'done',
      created_at: daysAgo(day),
      generated_by: by,
      document_count: Math.max(2, seed.documents.filter((document) => document.day > day).length),
      meeting_count: 3 + index,
      transcript_count: 412 + index * 96,
      chunk_count: 38 + index * 7,
    })),
    decisions: Object.fromEntries(
      project.meetings.map(({ id }, index) => [id, seed.decisions[index] ?? '']),
    ),
    history: plantHistory(project, seed),
  };
  const client_contacts = seed.partners.map((partner, index) => ({
    ...partner,
    id: `${project.id}-partner-${index + 1}`,
    updated_at: daysAgo(5 + index * 6),
  }));
  Object.assign(project, holdings, { client_contacts });
  // A decision beyond the last meeting lands on a throwaway object instead of failing.
  for (const [index, decision] of seed.decisions.entries())
    Object.assign(project.meetings[index] ?? {}, { meeting_summary: decision });
  project.meetings.push(...plantMeetings(seed.meetings ?? [], project.id));
  // Newest first. The times are compared as text, so they need a format that sorts correctly that
  // way.
  project.meetings.sort((first, second) => (first.created_at < second.created_at ? 1 : -1));
}

const states = {
  unreadable: {
    ingestion_status: 'error',
    ingestion_error: 'The file is damaged or protected by a password.',
    vector_status: 'queued',
  },
  basic_search: { ingestion_status: 'done', vector_status: 'lexical' },
  not_indexed: { ingestion_status: 'done', vector_status: 'error' },
} satisfies Record<string, Partial<StoredDocument>>;

function plantDocument(seed: DocumentSeed, id: string): StoredDocument {
  const { name, description = null, by, day, text, state } = seed;
  const isAtWork = state === 'queued' || state === 'reading';
  // A queued or reading document gets the same status fields as a finished one; only work sets it
  // apart, with a start three seconds back for reading.
  return {
    id,
    name,
    description,
    uploaded_by: by,
    updated_at: daysAgo(day),
    ...(state && !isAtWork
      ? states[state]
      : { ingestion_status: 'done', vector_status: 'synced', vector_synced_at: daysAgo(day) }),
    file: sampleFile(name, text),
    work: isAtWork ? { since: Date.now() - (state === 'reading' ? 3000 : 0), isRead: false } : null,
  };
}

function plantContribution(
  { by, day, comments = [], files = [], ...texts }: HoldingsSeed['contributions'][number],
  id: string,
  documents: StoredDocument[],
): StoredContribution {
  // updated_at follows the last comment, so comments must stand oldest first: with days 0.25 and
  // 0.1 it is 0.1. Without comments it is the day of creation.
  return {
    ...texts,
    id,
    created_by: by,
    created_at: daysAgo(day),
    updated_at: daysAgo(comments.at(-1)?.[1] ?? day),
    comments: comments.map(([author, since, body], index) => ({
      id: `${id}-comment-${index + 1}`,
      body,
      created_by: author,
      created_at: daysAgo(since),
      updated_at: daysAgo(since),
    })),
    attachments: files.map(([name, text = ''], index) => {
      // Only an exact name matches. The attachment then shares the document's file object and
      // carries its id; otherwise a file is made from the seed's text and the id is null.
      const document = documents.find((candidate) => candidate.name === name);
      return {
        id: `${id}-file-${index + 1}`,
        file: document?.file ?? sampleFile(name, text),
        added_to_project_document_id: document?.id ?? null,
      };
    }),
  };
}

function plantHistory(project: StoredProject, seed: HoldingsSeed): HistoryEntry[] {
  const { people } = seedPeople();
  const events: EventSeed[] = [
    ...seed.events,
    ...seed.documents.map(({ name, by, day }): EventSeed => ({
      key: 'project_document_uploaded',
      by,
      day,
      data: { document_name: name },
    })),
    ...seed.summaries.map(({ title, by, day }): EventSeed => ({
      key: 'project_summary_created',
      by,
      day,
      data: { summary_title: title },
    })),
    ...seed.contributions.flatMap(({ title, by, day, comments = [], status }): EventSeed[] => {
      const data = { contribution_title: title };
      // The last commenter counts as the one who decided. Without comments it is the owner, half a
      // day after creation, since a smaller day is later: 33 becomes 32.5.
      const [decider, decidedOn] = comments.at(-1) ?? [project.owner_id, day - 0.5];
      return [
        { key: 'project_contribution_created', by, day, data },
        ...(status === 'open'
          ? []
          : [
              {
                key: `project_contribution_${status}` as const,
                by: decider,
                day: decidedOn,
                data,
              },
            ]),
      ];
    }),
  ];
  // Sorting comes before the cut, so the 45 newest events survive and event-1 is the latest. On
  // equal days the order of the list above stays.
  return events
    .toSorted((first, second) => first.day - second.day)
    .slice(0, longestHistory)
    .map((event, index) => plantEntry(event, `${project.id}-event-${index + 1}`, project, people));
}

function plantEntry(
  { by, day, data, ...texts }: EventSeed,
  id: string,
  project: StoredProject,
  people: Person[],
): HistoryEntry {
  // The key tells the type: project_document_uploaded gives document. A key without one of these
  // words gives recording if it contains meeting, else project.
  const entityType = /document|summary|contribution/.exec(texts.key)?.[0];
  const actorName = people.find((person) => person.id === by)?.name;
  return {
    ...texts,
    id,
    type: texts.key,
    entity_type: entityType ?? (texts.key.includes('meeting') ? 'recording' : 'project'),
    project_id: project.id,
    project_name: project.name,
    actor_id: by,
    actor_name: actorName ?? null,
    created_at: daysAgo(day),
    data: { project_name: project.name, actor_name: actorName ?? null, ...data },
  };
}
