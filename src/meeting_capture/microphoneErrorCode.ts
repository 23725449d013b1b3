/** 530: no permission; 531: no such device; 532: not readable; 533: not the wanted device. */
type MicrophoneErrorCode = 530 | 531 | 532 | 533;

/**
 * Error text for a browser that needs a loudspeaker to start any sound. Screens replace it by a
 * sentence of their own.
 */
export const noLoudspeaker = 'The browser starts no sound without a loudspeaker.';

const codesByName = new Map<unknown, MicrophoneErrorCode>([
  ['NotAllowedError', 530],
  ['SecurityError', 530],
  ['PermissionDeniedError', 530],
  ['NotFoundError', 531],
  ['DevicesNotFoundError', 531],
  ['NotReadableError', 532],
  ['AbortError', 532],
  ['TrackStartError', 532],
  ['OverconstrainedError', 533],
  ['ConstraintNotSatisfiedError', 533],
]);

/** Phone apps hand on a browser's failure as bare text, without its name. */
const codesByWords: [string, MicrophoneErrorCode][] = [
  ['permission denied', 530],
  ['permission was denied', 530],
  ['not allowed by the user agent', 530],
  ['requested device not found', 531],
  ['no audio input', 531],
  ['could not start audio source', 532],
  ['device is in use', 532],
  ['device in use', 532],
  ['constraint not satisfied', 533],
  ['could not satisfy constraints', 533],
];

/** The recording error code of a microphone's failure; null when it was something else. */
export function microphoneErrorCode(error: unknown): MicrophoneErrorCode | null {
  const { name, message }: { name?: unknown; message?: unknown } = Object(error);
  const code = codesByName.get(name);
  if (code) return code;
  const text = (typeof message === 'string' ? message : String(error)).toLowerCase();
  return codesByWords.find(([words]) => text.includes(words))?.[1] ?? null;
}
