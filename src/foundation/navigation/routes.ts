type QueryValue = string | number | boolean | null | undefined;

function route(path: string, query: Record<string, QueryValue>): string {
  const params = new URLSearchParams();
  for (const [name, value] of Object.entries(query)) {
    if (value !== null && value !== undefined && value !== '') params.append(name, String(value));
  }
  const text = params.toString();
  return text ? `${path}?${text}` : path;
}

export const projectDetailHref = (projectId: string, extra: Record<string, QueryValue> = {}) =>
  route('/projects/detail', { id: projectId, ...extra });

export const recordingDetailHref = (recordingId: string) =>
  route('/recordings/detail', { id: recordingId });

export const profileHref = (query: Record<string, QueryValue> = {}) => route('/profile', query);

export const profileDetailHref = (userId: string, extra: Record<string, QueryValue> = {}) =>
  route('/profile/detail', { id: userId, ...extra });

/** Meeting pages draw no frame around them. */
export const isRecordingPath = (path: string): boolean => path.startsWith('/recordings/');

const placeholderOrigin = 'https://app.invalid';

/** An in-app route from an untrusted query value; anything that could leave the app gives `fallback`. */
export function safeReturnPath(value: unknown, fallback = '/dashboard'): string {
  const text = typeof value === 'string' ? value.trim() : '';
  if (!text.startsWith('/') || text.startsWith('//') || text.includes('\\')) return fallback;
  try {
    const { origin, pathname, search, hash } = new URL(text, placeholderOrigin);
    // "/.//host" resolves to "//host", which a browser would open on that host.
    const staysInside = origin === placeholderOrigin && !pathname.startsWith('//');
    // Routes are known without a slash at their end.
    const path = pathname.replace(/(.)\/+$/, '$1');
    return staysInside ? path + search + hash : fallback;
  } catch {
    return fallback;
  }
}
