/**
 * Packs raw samples behind a 44-byte WAV header and unpacks them again. Reading relies on that
 * fixed length, and copies the samples so that they start at the front of a buffer of their own.
 */
const headerBytes = 44;
const bytesPerSample = 2;

/** Mono sound of 16-bit samples as a file. */
export function wavFile(pieces: readonly Buffer[], sampleRate: number): Buffer<ArrayBuffer> {
  const soundBytes = pieces.reduce((sum, piece) => sum + piece.length, 0);
  const header = Buffer.alloc(headerBytes);
  header.write('RIFF', 0);
  // Counts what follows this field, so without the first 8 bytes: 36 more than the sound.
  header.writeUInt32LE(headerBytes - 8 + soundBytes, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20); // plain samples
  header.writeUInt16LE(1, 22); // one channel
  header.writeUInt32LE(sampleRate, 24);
  header.writeUInt32LE(sampleRate * bytesPerSample, 28);
  header.writeUInt16LE(bytesPerSample, 32);
  header.writeUInt16LE(8 * bytesPerSample, 34);
  header.write('data', 36);
  header.writeUInt32LE(soundBytes, 40);
  return Buffer.concat([header, ...pieces]);
}

/** The samples of such a file. */
export const samplesOf = (file: Buffer) =>
  new Int16Array(Uint8Array.from(file.subarray(headerBytes)).buffer);
