import type { Page } from '@playwright/test';

type Tap = { rate: number; beganAtMs: number; blocks: Float32Array[] };

declare global {
  interface Window {
    deviceTap: Tap;
  }
  /** Browsers have it, TypeScript's list not yet. */
  class MediaStreamTrackProcessor {
    constructor(options: { track: MediaStreamTrack });
    readonly readable: ReadableStream<AudioData>;
  }
}

/**
 * Follows the microphone for its first half second, to know when which sound came out of the device.
 * Later the page may be busy, and the tap would lose sound.
 */
export function tapDevice() {
  const tap: Tap = { rate: 0, beganAtMs: Infinity, blocks: [] };
  window.deviceTap = tap;
  const { mediaDevices } = navigator;
  const open = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = async (constraints) => {
    const stream = await open(constraints);
    void follow(stream.getAudioTracks()[0]!.clone());
    return stream;
  };

  async function follow(track: MediaStreamTrack) {
    let heard = 0;
    for (const reader = new MediaStreamTrackProcessor({ track }).readable.getReader(); ;) {
      // One piece after the other, as they come.
      const { value: piece } = await reader.read();
      if (!piece || tap.blocks.length === 50) break;
      const block = new Float32Array(piece.numberOfFrames);
      tap.rate = piece.sampleRate;
      piece.copyTo(block, { planeIndex: 0, format: 'f32-planar' });
      piece.close();
      tap.blocks.push(block);
      heard += block.length;
      // A busy page learns late of a piece; the earliest news is the truest.
      tap.beganAtMs = Math.min(tap.beganAtMs, Date.now() - (heard / tap.rate) * 1000);
    }
    track.stop();
  }
}

export const readTap = (page: Page) => page.evaluate(() => window.deviceTap);
