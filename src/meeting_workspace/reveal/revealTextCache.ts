const maxKeys = 1200;

/**
 * How far each text has been shown, the last used key at the end. A row that is mounted again goes
 * on from there.
 */
const revealTextCache = new Map<string, string>();

export function readRevealed(key: string | undefined): string | undefined {
  const text = key ? revealTextCache.get(key) : undefined;
  if (key && text !== undefined) keepRevealed(key, text);
  return text;
}

export function keepRevealed(key: string | undefined, text: string): void {
  if (!key) return;
  revealTextCache.delete(key);
  revealTextCache.set(key, text);
  const [oldest] = revealTextCache.keys();
  if (revealTextCache.size > maxKeys && oldest) revealTextCache.delete(oldest);
}
