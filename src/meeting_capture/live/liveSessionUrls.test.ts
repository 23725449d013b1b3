import { expect, it } from 'vitest';
import { liveSessionUrls } from './liveSessionUrls';

const page = 'https://app.example';
const connection = { token: 't/1', recordingId: 'm 1' };

it('tells the server only what is set', () => {
  const plain = { projectId: 'p1', recordingName: 'Họp' };
  expect(liveSessionUrls(plain, connection, { server: 'https://speech.example/', page })).toEqual([
    'wss://speech.example/api/v1/ws/live/p1?token=t%2F1&name=H%E1%BB%8Dp&live_provider=soniox&realtime_model=Soniox&resume_recording_id=m%201',
  ]);
  const full = {
    projectId: 'p1',
    speechLanguages: ['ja', 'vi'],
    translationMode: 'two_way',
    translationLanguageA: 'ja',
    sonioxEndpointSensitivity: 0,
  } as const;
  const [url = ''] = liveSessionUrls(full, connection, { server: '/', page });
  const { origin, searchParams } = new URL(url);
  expect(origin).toBe('wss://app.example');
  expect([...searchParams].slice(5)).toEqual([
    ['speech_languages', '["ja","vi"]'],
    ['translation_mode', 'two_way'],
    ['translation_language_a', 'ja'],
    ['soniox_endpoint_sensitivity', '0'],
  ]);
});

it('finds a development server beside a local page only', () => {
  const hosts = ['http://localhost:5173', page].map((origin) =>
    liveSessionUrls({ projectId: 'p1' }, connection, { server: '', page: origin }).map(
      (url) => new URL(url).host,
    ),
  );
  expect(hosts).toEqual([['127.0.0.1:8002'], []]);
});
