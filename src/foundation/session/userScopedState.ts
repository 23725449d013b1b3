/** What the app holds in memory about one user, so that the next one finds nothing of it. */
const clearers = new Set<() => void>();

/** Has `clear` called when another user signs in than the one before. */
export function onUserChange(clear: () => void): void {
  clearers.add(clear);
}

export function forgetFormerUser(): void {
  for (const clear of clearers) clear();
}
