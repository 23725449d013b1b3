import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { TranscriptSegment } from '../../../foundation/records/transcript';
import type { GuestSettings } from '../guestSettings';
import type { ShareApi } from '../ShareApi';
import { createGuestTranslator } from './createGuestTranslator';
import type { GuestVoice } from './GuestReadAloud';

type Enqueue = GuestVoice['enqueueTranslationSpeech'];

/** One request to the translate service, which answers as the test wants. */
type Translation = {
  body: Record<string, unknown>;
  isCancelled: boolean;
  say: (...events: object[]) => Promise<void>;
  end: () => Promise<void>;
};

const settle = () => new Promise((resolve) => setTimeout(resolve));

const apiUrl = 'https://translate.example';
const dravik = { provider: ' dravik ', api_url: `${apiUrl}/`, api_key: 'key', context: '' };
const tts = { configured: true, base_url: 'https://voice.example', api_key: 'key' };

const storage = new Map<string, string>();
let streams: Translation[];
/** `config` comes from the speech server, `whole` from the translate service without streaming. */
let answers: { config: object | null; whole: () => Promise<Response> };

function answerStream(body: Record<string, unknown>, signal: AbortSignal): Response {
  let controller!: ReadableStreamDefaultController<Uint8Array>;
  const stream = new ReadableStream<Uint8Array>({ start: (given) => void (controller = given) });
  const translation: Translation = {
    body,
    isCancelled: false,
    say: async (...events) => {
      const text = events.map((event) => `data: ${JSON.stringify(event)}\r\n\r\n`).join('');
      if (!translation.isCancelled) controller.enqueue(new TextEncoder().encode(text));
      await settle();
    },
    end: async () => {
      controller.close();
      await settle();
    },
  };
  signal.addEventListener('abort', () => {
    translation.isCancelled = true;
    controller.error(signal.reason);
  });
  streams.push(translation);
  return new Response(stream);
}

type Service = (url: string, request: RequestInit) => Promise<Response>;

const service = vi.fn<Service>(async (url, { body, signal }) => {
  if (url !== `${apiUrl}/v1/translate`) {
    return answers.config ? Response.json(answers.config) : new Response('', { status: 503 });
  }
  const request = JSON.parse(body as string) as Record<string, unknown>;
  return request.stream ? answerStream(request, signal!) : answers.whole();
});

beforeEach(() => {
  streams = [];
  answers = { config: dravik, whole: async () => Response.json({ text: '要約' }) };
  vi.stubGlobal('fetch', service);
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => void storage.set(key, value),
  });
  vi.stubGlobal('window', { location: { origin: 'http://localhost' } });
});
afterEach(() => {
  service.mockClear();
  storage.clear();
  vi.unstubAllGlobals();
});

const segment = (fields: Partial<TranscriptSegment> = {}): TranscriptSegment => ({
  id: 's1',
  sequence: -1,
  recording_id: 'r1',
  project_id: 'p1',
  speaker: 'An',
  start: 1,
  end: 2,
  text: 'Good morning.',
  ...fields,
});

function openGuest(settings: Partial<GuestSettings> = {}, isOwnSessionLive = false) {
  const spoken: Parameters<Enqueue>[0][] = [];
  const voice = {
    enqueueTranslationSpeech: vi.fn<Enqueue>((request) => spoken.push(request) > 0),
    setTtsResumeText: () => true,
    getTtsResumeCount: () => 0,
    resetTtsPlayback: vi.fn<() => void>(),
    unlockTtsAudio: vi.fn<GuestVoice['unlockTtsAudio']>(async () => true),
  };
  const summary = vi.fn<ShareApi['summary']>(async (language) => ({
    text: language ? `summary in ${language}` : 'summary',
    language: language ?? 'en-US',
  }));
  const api = { token: 'a/b', guestKey: 'k', summary } as Partial<ShareApi> as ShareApi;
  const translator = createGuestTranslator(
    { api, language: 'en' },
    { voice, isOwnSessionLive: () => isOwnSessionLive },
  );
  translator.open();
  translator.begin({ translation: dravik, readAloud: tts });
  translator.changeSettings(settings);
  const textOf = (row: TranscriptSegment) => translator.translationOf(row).getSnapshot()?.text;
  return { translator, textOf, voice, summary, said: () => spoken.map(({ text }) => text) };
}

const inJapanese = { translationEnabled: true, targetLanguage: 'ja' };
const aloud = { ttsEnabled: true, ttsLanguage: 'ja' };

it('shows a translation in its own row while it streams in, and speaks each new piece once', async () => {
  const { translator, said } = openGuest({ ...inJapanese, ...aloud });
  const row = segment();
  const [drawn, drawnOther] = [vi.fn<() => void>(), vi.fn<() => void>()];
  translator.translationOf(row).subscribe(drawn);
  translator.translationOf(segment({ id: 's2', text: 'Other.' })).subscribe(drawnOther);
  translator.translate(row, 'ja');
  translator.translate(segment(), 'ja');
  await settle();
  expect(streams.map(({ body }) => JSON.stringify(body))).toEqual([
    '{"text":"Good morning.","source_lang":"auto","target_lang":"ja","max_new_tokens":4096,"temperature":0,"stream":true}',
  ]);
  const [stream] = streams;

  await stream!.say({ text: 'おはよう。' });
  const begun = { text: 'おはよう。', language: 'ja', isFinal: false, isStreamed: true };
  expect(translator.translationOf(row).getSnapshot()).toEqual(begun);
  expect(said()).toEqual(['おはよう。']);
  await stream!.say({ text: 'みなさん' }, { done: true });
  const whole = { ...begun, text: 'おはよう。みなさん', isFinal: true };
  expect(translator.translationOf(row).getSnapshot()).toEqual(whole);
  expect(said()).toEqual(['おはよう。', 'みなさん']);
  expect([drawn.mock.calls.length, drawnOther.mock.calls.length]).toEqual([3, 0]);

  // After a lost line the sentence comes from the server's list, under another id.
  const stored = segment({ id: 'stored', sequence: 4 });
  expect(translator.translationOf(stored).getSnapshot()).toEqual(whole);
});

it('stops a translation with a change of language, also when the guest comes back to it', async () => {
  const { translator, textOf, said } = openGuest({ ...inJapanese, ...aloud });
  const row = segment();
  translator.translate(row, 'ja');
  await settle();
  await streams[0]!.say({ text: '古い' });
  translator.changeSettings({ targetLanguage: 'vi' });
  expect([streams[0]!.isCancelled, textOf(row)]).toEqual([true, undefined]);
  translator.changeSettings({ targetLanguage: 'ja' });
  translator.translate(row, 'ja');
  await settle();
  await streams[1]!.say({ text: '新しい。' });
  expect([textOf(row), said()]).toEqual(['新しい。', ['新しい。']]);
  translator.changeSettings({ translationEnabled: false });
  expect([streams[1]!.isCancelled, textOf(row)]).toEqual([true, undefined]);
});

it.each<[string, (stream: Translation) => Promise<void>]>([
  ['says that it failed', (stream) => stream.say({ text: ' [ERROR] busy' })],
  ['ends too early', (stream) => stream.end()],
])('leaves the original when the service %s, and tries again', async (_name, fail) => {
  const { translator, textOf } = openGuest(inJapanese);
  const row = segment();
  translator.translate(row, 'ja');
  await settle();
  await streams[0]!.say({ text: 'おは' });
  await fail(streams[0]!);
  expect(textOf(row)).toBeUndefined();
  translator.translate(row, 'ja');
  await settle();
  await streams[1]!.say({ text: 'おはよう' }, { done: true });
  expect(textOf(row)).toBe('おはよう');
});

it.each([
  ['in the guest’s language', inJapanese, 'ja-JP', 'こんにちは'],
  ['in another language', inJapanese, 'vi', undefined],
  ['in any language with translation off', {}, 'vi', 'こんにちは'],
])('shows a translation of the server %s', (_name, settings, language, expected) => {
  const { textOf } = openGuest(settings);
  const row = segment({ translation_text: 'こんにちは', translation_language: language });
  expect(textOf(row)).toBe(expected);
});

it('speaks the new words of a translation that the server lets grow', () => {
  const { translator, said } = openGuest({
    ...inJapanese,
    targetLanguage: 'vi',
    ttsEnabled: true,
    ttsLanguage: 'vi',
  });
  const hear = (text: string, language = 'vi') =>
    translator.hearTranslated(segment({ translation_text: text, translation_language: language }));
  hear('Xin chào');
  hear('Xin chào các bạn');
  hear('Xin chào các bạn');
  hear('Xin chào các bạn nhé', 'vi-VN');
  expect(said()).toEqual(['Xin chào', 'các bạn']);
});

it('leaves the voice to the visitor’s own meeting while that is recorded', () => {
  const { translator, voice } = openGuest({ ...inJapanese, ...aloud }, true);
  translator.dispose();
  expect(voice.resetTtsPlayback).not.toHaveBeenCalled();
  expect(voice.unlockTtsAudio.mock.calls.flat().filter(Boolean)).toEqual([]);
});

it('remembers what the guest chose, and nothing before', () => {
  openGuest();
  expect(storage.size).toBe(0);
  openGuest({ ...inJapanese, ttsVoice: 'yuki', summaryLanguage: 'vi' });
  const { settings } = openGuest().translator;
  expect(settings.getSnapshot()).toEqual({
    ...inJapanese,
    ttsEnabled: false,
    ttsLanguage: 'en',
    ttsVoice: 'yuki',
    summaryLanguage: 'ui',
  });
  storage.set('velmio.shareTranslationLanguage', 'xx');
  expect(openGuest().translator.settings.getSnapshot().targetLanguage).toBe('en');
  expect(storage.get('velmio.shareTranslationLanguage')).toBe('en');
});

it.each([
  ['as it is in its own language', dravik, 'en', 'summary'],
  ['translated by the server', { provider: 'GOOGLE' }, 'ja', 'summary in ja'],
  ['translated by the service', dravik, 'ja', '要約'],
  ['as it is when nothing can translate it', null, 'ja', 'summary'],
])('shows the summary %s', async (_name, config, summaryLanguage, expected) => {
  answers.config = config;
  const { translator, summary } = openGuest({ summaryLanguage });
  translator.summarise({ text: 'old', updatedAt: '1' });
  await vi.waitFor(() => expect(translator.summary.getSnapshot()).toBe(expected));
  const calls = summary.mock.calls.length;
  translator.summarise({ text: 'old', updatedAt: '1' });
  expect([translator.summary.getSnapshot(), summary.mock.calls.length]).toEqual([expected, calls]);
});

it('keeps the newest summary when an older translation comes late', async () => {
  const { translator } = openGuest({ summaryLanguage: 'ja' });
  let answerLate!: (answer: Response) => void;
  answers.whole = () => new Promise((resolve) => (answerLate = resolve));
  translator.summarise({ text: 'one', updatedAt: '1' });
  await vi.waitFor(() => expect(service).toHaveBeenCalledTimes(2));
  translator.changeSettings({ summaryLanguage: 'en' });
  await vi.waitFor(() => expect(translator.summary.getSnapshot()).toBe('summary'));
  answerLate(Response.json({ text: '古い要約' }));
  await settle();
  expect(translator.summary.getSnapshot()).toBe('summary');
});
