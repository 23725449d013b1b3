const rememberedMs = 15_000;
const shortestEcho = 6;
const alikeShare = 0.8;
/** An echo is heard with words cut, added or misheard, so it may spread over a longer stretch. */
const stretch = 1.5;

const soundsOf = (text: string) =>
  text
    .normalize('NFKC')
    .toLowerCase()
    .replace(/[\s\p{P}\p{S}]/gu, '');

const pairsOf = (sounds: string) =>
  Array.from({ length: Math.max(0, sounds.length - 1) }, (_, at) => sounds.slice(at, at + 2));

/**
 * The largest part of `wanted` that stands close together in `spoken`. Over all of a long text it
 * would mean nothing: that holds nearly every pair of letters of its language.
 */
function shareWithinStretch(wanted: ReadonlySet<string>, spoken: readonly string[], size: number) {
  const inStretch = new Map<string, number>();
  let most = 0;
  for (const [end, pair] of spoken.entries()) {
    if (wanted.has(pair)) inStretch.set(pair, (inStretch.get(pair) ?? 0) + 1);
    const left = spoken[end - size];
    const count = left === undefined ? undefined : inStretch.get(left);
    if (left !== undefined && count === 1) inStretch.delete(left);
    else if (left !== undefined && count) inStretch.set(left, count - 1);
    most = Math.max(most, inStretch.size);
  }
  return most / wanted.size;
}

/** Knows what was read aloud lately, and tells when a microphone has heard just that. */
export class EchoMemory {
  #spoken: { pairs: readonly string[]; atMs: number }[] = [];

  remember(text: string, nowMs: number): void {
    const pairs = pairsOf(soundsOf(text));
    this.#spoken = this.#spoken.filter(({ atMs }) => nowMs - atMs <= rememberedMs);
    if (pairs.length > 0) this.#spoken.push({ pairs, atMs: nowMs });
  }

  isEcho(text: string, nowMs: number): boolean {
    const sounds = soundsOf(text);
    if (sounds.length < shortestEcho) return false;
    const wanted = new Set(pairsOf(sounds));
    const size = Math.ceil(sounds.length * stretch);
    return this.#spoken.some(
      ({ pairs, atMs }) =>
        nowMs - atMs <= rememberedMs && shareWithinStretch(wanted, pairs, size) >= alikeShare,
    );
  }
}
