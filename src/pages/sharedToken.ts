/** The token in the address of something shared; null at any other address. */
export function sharedToken(what: 'presentations' | 'recordings', path: string): string | null {
  const [, folder, token] = /^\/(\w+)\/share\/([^/]+)$/.exec(path) ?? [];
  try {
    return folder === what && token !== undefined ? decodeURIComponent(token) : null;
  } catch {
    return null;
  }
}
