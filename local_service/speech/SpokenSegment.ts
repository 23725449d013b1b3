/*
 * Turns pieces of transcript from their form on the line into the stored one and back. The way
 * there drops the source language, so the way back works it out from the text again; the sequence
 * number links the ids of both forms.
 */
import { languageOf } from '../project/languageOf.ts';
import type { Meeting, MeetingContents } from '../records.ts';
import { serverTime } from '../serverTime.ts';

/** A piece of transcript as it goes over the line. */
export type SpokenSegment = {
  type: 'partial_segment' | 'segment';
  id: string;
  speaker: string;
  text: string;
  start: number;
  end: number;
  source_language: string;
  translation_text?: string;
  translation_language?: string;
  translation_is_final?: boolean;
};

type StoredSegment = MeetingContents['segments'][number];

/** The recogniser counts anew in each meeting. */
export const spokenId = (sequence: number) => `segment-${sequence + 1}`;

/**
 * Marks whatever it gets as final, so the caller has to keep partial pieces out.
 */
export const asStored = (
  segment: SpokenSegment,
  sequence: number,
  { id, project_id: projectId }: Meeting,
): StoredSegment => ({
  id: `${id}-${sequence}`,
  sequence,
  recording_id: id,
  project_id: projectId,
  speaker: segment.speaker,
  start: segment.start,
  end: segment.end,
  text: segment.text,
  translation_text: segment.translation_text ?? null,
  translation_language: segment.translation_language ?? null,
  translation_is_final: true,
  is_final: true,
  is_important: false,
  created_at: serverTime(),
});

/**
 * Gives a sentence the id it had when spoken: the one stored with sequence 2 is `segment-3` again.
 * When the translation text is null or empty, all three translation fields stay away.
 */
export const asSpoken = (segment: StoredSegment): SpokenSegment => ({
  type: 'segment',
  id: spokenId(segment.sequence),
  speaker: segment.speaker,
  text: segment.text,
  start: segment.start,
  end: segment.end,
  source_language: languageOf(segment.text),
  ...(segment.translation_text && {
    translation_text: segment.translation_text,
    translation_language: segment.translation_language ?? languageOf(segment.translation_text),
    translation_is_final: true,
  }),
});
