import type { Page } from '@playwright/test';
import type { LiveRecordingOptions } from '../../src/meeting_capture/useLiveRecording.ts';
import { toInt16, WireResampler } from '../../src/meeting_capture/live/pcm.ts';
import { guardMicrophones, type MicrophoneFault } from './guardMicrophones.ts';

/** Sound of the browser in the form in which the server gets it. */
export function asOnTheWire(blocks: readonly Float32Array[], sampleRate: number): Buffer {
  const resampler = new WireResampler(sampleRate);
  const pieces = blocks.map((block) => toInt16(resampler.resample(block)));
  return Buffer.concat(pieces.map(({ buffer }) => Buffer.from(buffer)));
}

/** The bare page of a live meeting, as a person with a microphone uses it. */
export class LiveMeetingPage {
  readonly page: Page;

  constructor(page: Page) {
    this.page = page;
  }

  async open(options: LiveRecordingOptions) {
    await this.page.addInitScript(guardMicrophones);
    const query = new URLSearchParams({ options: JSON.stringify(options) });
    await this.page.goto(`/tests/live/index.html?${query}`);
  }

  get state() {
    return this.page.getByLabel('State');
  }

  get error() {
    return this.page.getByRole('alert');
  }

  get events() {
    return this.page.getByLabel('Events').getByRole('listitem');
  }

  /** The sentences that are complete. */
  get sentences() {
    return this.page.getByLabel('Transcript').getByRole('listitem');
  }

  get beingSaid() {
    return this.page.getByLabel('Being said').getByRole('listitem');
  }

  press(button: string) {
    return this.page.getByRole('button', { name: button, exact: true }).click();
  }

  /** The sound that the browser has handed to the page so far, as the server should get it. */
  async soundSoFar() {
    const { rate, blocks } = await this.page.evaluate(() => ({
      rate: window.microphones.contexts.at(-1)!.sampleRate,
      blocks: window.microphones.blocks,
    }));
    return asOnTheWire(blocks, rate);
  }

  /** Holds for every microphone that is asked for until it is set back to null. */
  failMicrophones(fault: MicrophoneFault | null) {
    return this.page.evaluate((wanted) => {
      window.microphones.fault = wanted;
    }, fault);
  }

  /** The microphone in use is pulled out. */
  unplugMicrophone() {
    return this.page.evaluate(() => window.microphones.tracks.at(-1)?.stop());
  }

  /** The system takes the page's sound away and does not give it back. */
  async silence() {
    await this.page.evaluate(async () => {
      const context = window.microphones.contexts.at(-1)!;
      context.resume = () => new Promise(() => {});
      await context.suspend();
    });
  }
}
