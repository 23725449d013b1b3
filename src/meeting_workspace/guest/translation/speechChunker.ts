import { compactLanguages, partAt } from '../../../meeting_capture/readAloud';

const sentence = /^[^]*?[.!?。！？](?:\s+|$)/u;

/** The length of the first `count` code points; a character that begins there stays whole. */
function lengthOfCharacters(text: string, count: number): number | null {
  const codePoints = Array.from(text);
  if (codePoints.length < count) return null;
  const cut = codePoints.slice(0, count).join('').length;
  const character = partAt('grapheme', text, cut);
  return character && character.index < cut ? character.index + character.segment.length : cut;
}

/** Cuts a translation that is still being written into pieces that are worth speaking. */
export function createSpeechChunker(
  language: string,
  { wordChunkSize = 4, compactChunkSize = 10 } = {},
) {
  const isCompact = compactLanguages.includes(language.toLowerCase());
  const words = new RegExp(`^\\s*(?:\\S+\\s+){${wordChunkSize}}`, 'u');
  let held = '';

  function nextLength(): number | null {
    const whole = sentence.exec(held)?.[0].length;
    if (whole) return whole;
    if (isCompact) return lengthOfCharacters(held, compactChunkSize);
    return words.exec(held)?.[0].length ?? null;
  }

  function takePieces(): string[] {
    const pieces: string[] = [];
    while (held.trim()) {
      const length = nextLength();
      if (length === null) break;
      pieces.push(held.slice(0, length).trim());
      held = held.slice(length);
    }
    return pieces.filter(Boolean);
  }

  return {
    /** Adds text, and returns the pieces that are complete by now. */
    push(text: string | null | undefined): string[] {
      held += text ?? '';
      return takePieces();
    },
    /** Returns all that is left, when nothing more will come. */
    finish(): string[] {
      const pieces = takePieces();
      const rest = held.trim();
      held = '';
      return rest ? [...pieces, rest] : pieces;
    },
  };
}
