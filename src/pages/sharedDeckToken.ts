/** The token in the address of a shared deck; null at any other address. */
export function sharedDeckToken(pathname: string): string | null {
  const [, token] = /^\/presentations\/share\/([^/]+)$/.exec(pathname) ?? [];
  try {
    return token === undefined ? null : decodeURIComponent(token);
  } catch {
    return null;
  }
}
