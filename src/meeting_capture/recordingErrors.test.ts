/*
 * Checks how meeting records and thrown errors turn into sentences for the user. Most expected
 * values are built from the same text tables that the code under test reads, so rewording a
 * sentence breaks no such row, while a changed code or fallback does. The masking results are
 * spelled out instead.
 */
import { expect, it } from 'vitest';
import {
  maskSpeechVendorName,
  recordingErrorFromException,
  recordingErrorMessage,
} from './recordingErrors';
import { recordingErrorTexts } from './recordingErrors.texts';

const { errors, captureDeniedInApp } = recordingErrorTexts.en;
/**
 * Three rows below share this sentence: a failed meeting whose code is missing or blank is
 * reported as 500.
 */
const restarted = `500: ${errors[500]}`;

// 'abc', 2.5 and 0 are no positive whole numbers, so they become 599 altogether. 777 is one, so it
// keeps its own number and borrows only the text of 599.
it.each<[string, Parameters<typeof recordingErrorMessage>[0], string]>([
  ['no meeting', null, ''],
  ['a sound meeting', { status: 'done', error_code: null, error_message: '' }, ''],
  ['silence', { auto_finalized_reason: ' transcript_inactivity ' }, ''],
  ['a restart', { auto_finalized_reason: 'server_startup_recovery' }, restarted],
  ['an error without a code', { status: 'error', error_code: ' ' }, restarted],
  ['a message alone', { error_message: 'Boom' }, restarted],
  ['a code alone', { status: 'done', error_code: '501' }, `501: ${errors[501]}`],
  ['words for a code', { error_code: 'abc' }, `599: ${errors[599]}`],
  ['half a code', { error_code: 2.5 }, `599: ${errors[599]}`],
  ['code 0', { error_code: 0 }, `599: ${errors[599]}`],
  ['a code that nobody knows', { error_code: 777 }, `777: ${errors[599]}`],
])('explains the failure of a meeting: %s', (_name, meeting, sentence) => {
  expect(recordingErrorMessage(meeting, 'en')).toBe(sentence);
});

it('sends users of the phone app to the settings of their phone', () => {
  const denied = { error_code: 530 };
  expect(recordingErrorMessage(denied, 'en', 'app')).toBe(`530: ${captureDeniedInApp}`);
  expect(recordingErrorMessage(denied, 'en')).toBe(`530: ${errors[530]}`);
});

// The pattern for codes is anchored at both ends, so one trailing space makes 'RECORDING_ERROR:532
// ' ordinary text.
it.each<[string, unknown, string]>([
  ['a reported code', new Error('RECORDING_ERROR:532'), `532: ${errors[532]}`],
  ["a server's code", { error_code: '511', message: 'x' }, `511: ${errors[511]}`],
  ['more than a code', 'RECORDING_ERROR:532 ', 'RECORDING_ERROR:532 '],
  ['code 0', 'RECORDING_ERROR:0', 'RECORDING_ERROR:0'],
  ['any sentence', new Error('SONIOX is busy'), 'Recording server is busy'],
  ['nothing to read', [{ msg: 'x' }], 'Not created.'],
])('turns an error into a sentence: %s', (_name, error, sentence) => {
  expect(recordingErrorFromException(error, 'en', 'Not created.')).toBe(sentence);
});

it("masks the recogniser's name wherever it stands", () => {
  expect(maskSpeechVendorName('Soniox: soniox', 'ja')).toBe('録音サーバー: 録音サーバー');
});
