import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, expect, it, vi } from 'vitest';
import { LanguageProvider, useLanguage } from './LanguageProvider';

function Probe() {
  const { messages, setLanguage } = useLanguage();
  return <button onClick={() => setLanguage('vi')}>{messages.common.privacyPolicy}</button>;
}

function start({ stored, device }: { stored: string | null; device: string[] }) {
  localStorage.clear();
  if (stored !== null) localStorage.setItem('velmio_language', stored);
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(device);
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('ja');
  render(<Probe />, { wrapper: LanguageProvider });
}

afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
});

it.each([
  ['the stored choice', 'vi', ['ja'], 'vi'],
  ['a stored tag with region and blanks', ' VI_vn ', ['ja'], 'vi'],
  ['the first device language that the app speaks', null, ['la-VA', 'eo', 'ja-JP', 'vi'], 'ja'],
  ['the device where the stored value is unknown', 'xx', ['vi-VN', 'en-US'], 'vi'],
  ['English where the app speaks none of them', null, ['zh-Hant', 'english'], 'en'],
  ['the single device language where there is no list', null, [], 'ja'],
])('starts in %s', (_name, stored, device, language) => {
  start({ stored, device });
  expect(document.documentElement.lang).toBe(language);
  expect(localStorage.getItem('velmio_language')).toBe(stored);
});

it('switches texts and page, and remembers the choice', async () => {
  start({ stored: null, device: ['en'] });
  await userEvent.click(screen.getByRole('button', { name: 'Privacy policy' }));
  expect(screen.getByRole('button').textContent).toBe('Chính sách quyền riêng tư');
  expect(document.documentElement.lang).toBe('vi');
  expect(localStorage.getItem('velmio_language')).toBe('vi');
});
