/**
 * What tells speakers apart. On an element with `data-recording-speaker-tone`, the style variables
 * `--h-solid`, `--h-text`, `--h-bg` and `--h-line` have the tone's colours in the theme around it.
 */
export const speakerTones = [
  'blue',
  'emerald',
  'violet',
  'orange',
  'rose',
  'cyan',
  'lime',
  'fuchsia',
] as const;

type SpeakerTone = (typeof speakerTones)[number];

/** "Speaker 1", "Speaker 2" and so on take turns; any other name always has the same tone. */
export function speakerToneIndex(name: string | null | undefined): number {
  const text = (name || 'Speaker').trim();
  const number = /\d+/.exec(text)?.[0];
  // The last three digits give the remainder by eight; very long numbers can't be read exactly.
  if (number) return (Number(number.slice(-3)) + speakerTones.length - 1) % speakerTones.length;
  let hash = 0;
  for (let at = 0; at < text.length; at += 1) {
    hash = (Math.imul(hash, 31) + text.charCodeAt(at)) | 0;
  }
  return Math.abs(hash) % speakerTones.length;
}

export const speakerTone = (name: string | null | undefined): SpeakerTone =>
  speakerTones[speakerToneIndex(name)] ?? 'blue';
