import { parseServerTime } from '../../foundation/format/dates';
import { resolveLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingContext, SttContext } from '../../foundation/records/meetingSettings';
import {
  type ContextLabels,
  domainLabels,
  type MeetingDomain,
  meetingDomains,
  type MeetingTopic,
  meetingTopics,
  noteEditorCopy,
  topicLabels,
} from './meetingContext.texts';

export { type MeetingDomain, meetingDomains, type MeetingTopic, meetingTopics, noteEditorCopy };

/** The longest note, in code points. */
export const CONTEXT_NOTE_MAX_LENGTH = 4000;

/** What the user says about a meeting. "Other" means that nothing was chosen. */
export type MeetingContextForm = { topic: MeetingTopic; domain: MeetingDomain; note: string };

function labelIn(labels: ContextLabels<string>, value: string, language: string): string {
  const code = resolveLanguage(language);
  return code === 'en' ? value : (labels[code][value] ?? value);
}

export const meetingTopicLabel = (topic: string, language: string): string =>
  labelIn(topicLabels, topic, language);

export const meetingDomainLabel = (domain: string, language: string): string =>
  labelIn(domainLabels, domain, language);

export function buildSttContext({ topic, domain, note }: MeetingContextForm): SttContext {
  const general = [
    { key: 'topic' as const, value: topic },
    { key: 'domain' as const, value: domain },
  ].filter(({ value }) => value !== 'Other');
  const text = note.trim();
  if (general.length === 0 && !text) return null;
  return { ...(general.length > 0 && { general }), ...(text && { text }) };
}

const asText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

const knownTopic = (value: unknown): MeetingTopic =>
  meetingTopics.find((topic) => topic === asText(value).trim()) ?? 'Other';

const knownDomain = (value: unknown): MeetingDomain =>
  meetingDomains.find((domain) => domain === asText(value).trim()) ?? 'Other';

/** What a project's new meetings start with; words that are no longer offered count as "Other". */
export const normalizeMeetingContext = (
  context: MeetingContext | null | undefined,
): MeetingContextForm => ({
  topic: knownTopic(context?.topic),
  domain: knownDomain(context?.domain),
  note: asText(context?.note).trim(),
});

/** Whether a project says anything about its meetings. */
export const hasCustomMeetingContext = (context: MeetingContext | null | undefined): boolean =>
  buildSttContext(normalizeMeetingContext(context)) !== null;

/** Topic, domain and note on one line; empty when there is none of them. */
export const describeMeetingContext = (
  { topic, domain, note }: MeetingContextForm,
  language: string,
): string =>
  [
    topic !== 'Other' && meetingTopicLabel(topic, language),
    domain !== 'Other' && meetingDomainLabel(domain, language),
    note.trim(),
  ]
    .filter(Boolean)
    .join(' · ');

/** Reads a stored context, however damaged it is. */
export function parseSttContext(context: unknown): MeetingContextForm {
  const { general, text }: { general?: unknown; text?: unknown } = Object(context);
  const entries: { key?: unknown; value?: unknown }[] = Array.isArray(general)
    ? general.map((entry) => Object(entry))
    : [];
  const valueOf = (name: string) =>
    entries.find(({ key }) => asText(key).toLowerCase() === name)?.value;
  return {
    topic: knownTopic(valueOf('topic')),
    domain: knownDomain(valueOf('domain')),
    note: asText(text),
  };
}

/**
 * The stored context, with only those fields replaced that the form has changed. Other clients may
 * store more, or values that are not offered here, and these must survive.
 */
export function changeSttContext(
  stored: SttContext | undefined,
  form: MeetingContextForm,
): SttContext {
  const shown = parseSttContext(stored);
  const fields = ['topic', 'domain', 'note'] as const;
  const touched = fields.filter((field) => form[field] !== shown[field]);
  if (touched.length === 0) return stored ?? null;
  const isTouched = (entry: unknown) =>
    touched.some((field) => field === asText(Object(entry).key).toLowerCase());
  const wanted = buildSttContext(form);
  const held = Array.isArray(stored?.general) ? stored.general : [];
  const general = [
    ...held.filter((entry) => !isTouched(entry)),
    ...(wanted?.general ?? []).filter(isTouched),
  ];
  const text = touched.includes('note') ? wanted?.text : stored?.text;
  const { general: _general, text: _text, ...others } = { ...stored };
  const context = { ...others, ...(general.length > 0 && { general }), ...(text && { text }) };
  return Object.keys(context).length > 0 ? context : null;
}

const betweenSummariesSeconds = 180;
export const segmentsForSummary = 30;

type SummaryFacts = {
  isOwner: boolean;
  isLiveRecording: boolean;
  autoSummaryEnabled: boolean;
  elapsedSeconds: number;
  /** The server's timestamp of the last summary. */
  lastSummaryAt: string | null | undefined;
  /** Final segments since the last summary. */
  newTranscriptCount: number;
  nowMs?: number;
};

/** Whether a running meeting has enough news for another automatic summary. */
export function isAutoSummaryDue(facts: SummaryFacts): boolean {
  const { elapsedSeconds, lastSummaryAt, newTranscriptCount, nowMs = Date.now() } = facts;
  const lastSummary = parseServerTime(lastSummaryAt);
  const secondsSince = lastSummary ? (nowMs - lastSummary.getTime()) / 1000 : elapsedSeconds;
  return (
    facts.isOwner &&
    facts.isLiveRecording &&
    facts.autoSummaryEnabled &&
    secondsSince >= betweenSummariesSeconds &&
    newTranscriptCount >= segmentsForSummary
  );
}

/** Titles of the note editor. A note without a time was written when the meeting ended. */
export function noteEditorLabels(
  note: { elapsed_seconds?: number | null } | null | undefined,
  language: string,
) {
  const { summaryTitle, editTitle } = noteEditorCopy[resolveLanguage(language)];
  const isSummary = (note?.elapsed_seconds ?? null) === null;
  return { isSummary, summaryTitle, editorTitle: isSummary ? summaryTitle : editTitle };
}
