import { expect, it } from 'vitest';
import {
  buildSttContext,
  changeSttContext,
  isAutoSummaryDue,
  normalizeMeetingContext,
  parseSttContext,
} from './meetingContext';

const form = { topic: 'Other', domain: 'Other', note: '' } as const;

it.each([
  [{ ...form, note: '  ' }, null],
  [{ ...form, note: ' Dr. Sato ' }, { text: 'Dr. Sato' }],
  [
    { ...form, topic: 'Webinar', domain: 'Legal' } as const,
    {
      general: [
        { key: 'topic', value: 'Webinar' },
        { key: 'domain', value: 'Legal' },
      ],
    },
  ],
])('tells the recogniser what was chosen: %o', (chosen, context) => {
  expect(buildSttContext(chosen)).toEqual(context);
  expect(parseSttContext(context)).toEqual({ ...chosen, note: chosen.note.trim() });
});

it.each([
  ['a text', 'topic', form],
  ['no list', { general: 'x', text: ' a ' }, { ...form, note: ' a ' }],
  [
    'foreign entries',
    { general: [null, { key: 'DOMAIN', value: ' Legal ' }] },
    { ...form, domain: 'Legal' },
  ],
  ['an unknown topic', { general: [{ key: 'topic', value: 'webinar' }] }, form],
])('reads a damaged context: %s', (_name, context, expected) => {
  expect(parseSttContext(context)).toEqual(expected);
});

const foreign = {
  general: [
    { key: 'topic', value: 'Sermon' },
    { key: 'speaker', value: 'Sato' },
  ],
  terms: ['kaizen'],
};

it.each([
  ['nothing', foreign, form, foreign],
  ['the note', foreign, { ...form, note: 'Amen' }, { ...foreign, text: 'Amen' }],
  [
    'the topic',
    foreign,
    { ...form, topic: 'Webinar' as const },
    { ...foreign, general: [foreign.general[1], { key: 'topic', value: 'Webinar' }] },
  ],
  ['all there was', { text: 'Amen' }, form, null],
])('keeps what other clients tell the recogniser when %s changes', (_what, stored, to, context) => {
  expect(changeSttContext(stored as never, to)).toEqual(context);
});

it.each([
  [null, form],
  [{ topic: 'Sermon', domain: null, note: null }, form],
  [
    { topic: ' Webinar ', domain: 'Legal', note: ' Dr. Sato ' },
    { topic: 'Webinar', domain: 'Legal', note: 'Dr. Sato' },
  ],
])('reads the default of a project: %o', (stored, expected) => {
  expect(normalizeMeetingContext(stored)).toEqual(expected);
});

it.each([
  [{}, true],
  [{ newTranscriptCount: 29 }, false],
  [{ isOwner: false }, false],
  [{ lastSummaryAt: '2024-05-01T11:57:01' }, false],
  [{ lastSummaryAt: null }, false],
  [{ lastSummaryAt: null, elapsedSeconds: 180 }, true],
])('knows when another summary is due: %o', (change, expected) => {
  const facts = {
    isOwner: true,
    isLiveRecording: true,
    autoSummaryEnabled: true,
    elapsedSeconds: 100,
    // The server leaves out the zone, which is UTC.
    lastSummaryAt: '2024-05-01T11:57:00',
    newTranscriptCount: 30,
    nowMs: Date.UTC(2024, 4, 1, 12),
  };
  expect(isAutoSummaryDue({ ...facts, ...change })).toBe(expected);
});
