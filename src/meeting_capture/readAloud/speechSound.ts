/** A piece of speech as it is played: one run of samples, -1 to 1, for each channel. */
export type SpeechSound = { sampleRate: number; channels: Float32Array<ArrayBuffer>[] };

const bytesPerSample = 2;

/** Reads base64 text of 16-bit little-endian samples, interleaved by channel; null without a whole frame. */
export function decodeSpeech(
  base64: string,
  format: { sampleRate: number; channelCount: number },
): SpeechSound | null {
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  const samples = new DataView(bytes.buffer);
  const channelCount = Math.max(1, Math.trunc(format.channelCount) || 1);
  const frames = Math.floor(bytes.length / bytesPerSample / channelCount);
  if (frames === 0) return null;
  const channels = Array.from({ length: channelCount }, (_, channel) =>
    Float32Array.from({ length: frames }, (_sample, frame) => {
      const offset = (frame * channelCount + channel) * bytesPerSample;
      return samples.getInt16(offset, true) / 32_768;
    }),
  );
  return { sampleRate: format.sampleRate, channels };
}
