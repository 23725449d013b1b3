/*
 * Plays a tone into a live meeting and compares three recordings of it: what the server received,
 * what the page heard and what came out of the device. The device tap goes in before the meeting
 * opens, the burden starts once speech is shown, and the tone then runs for a fixed time. The
 * recordings are read after the stop. From them come the losses, the delay and whether the
 * server's sound matches the page's.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { samplesOf, wavFile } from '../../local_service/speech/wavFile.ts';
import { asOnTheWire, LiveMeetingPage } from '../../tests/live/LiveMeetingPage.ts';
import { jumpsInTone } from '../../tests/live/risingTone.ts';
import type { SpeechControl } from '../../tests/speechControl.ts';
import { readTap, tapDevice } from './deviceTap.ts';
import { PageCosts } from './pageCosts.ts';
import { soundDelay } from './soundDelay.ts';
import type { Stage } from './startStage.ts';
import { toneSeconds } from './startStage.ts';

/** The tone must not begin anew while it is measured. */
const measuredSeconds = toneSeconds - 6;
const noticedMs = 20;

/** What burdens the page during a measurement. */
export type Burden = (page: Page, speech: SpeechControl) => Promise<unknown>;

/** Records for a minute, and compares what the server got with what was played. */
export async function measureSound(stage: Stage, burden: Burden) {
  const { page, speech } = await stage.openPage();
  const { id, project_id: projectId } = await speech.createMeeting();
  const meeting = new LiveMeetingPage(page);
  // An init script runs only in documents loaded after it was added, so this has to stand before
  // the meeting is opened.
  await page.addInitScript(tapDevice);
  await meeting.open({ projectId, resumeRecordingId: id, translationLanguage: 'ja' });
  await meeting.press('Start');
  await meeting.beingSaid.waitFor();
  await burden(page, speech);

  const costs = await PageCosts.of(page);
  // The browser's count runs on from before the measurement, so only the difference across the
  // sleep belongs to it.
  const busyBefore = await costs.mainThreadMs();
  await sleep(measuredSeconds * 1000);
  const busyMs = (await costs.mainThreadMs()) - busyBefore;
  await meeting.press('Stop');
  await meeting.events.filter({ hasText: `done ${id}` }).waitFor();

  const received = await speech.sound(id);
  const heard = await meeting.soundSoFar();
  const { blocks, rate, beganAtMs } = await readTap(page);
  const { contextRate, blockTimes } = await page.evaluate(() => ({
    contextRate: window.microphones.contexts[0]!.sampleRate,
    blockTimes: window.microphones.blockTimes,
  }));
  // Only as much of the page's sound is compared as the server received: a missing end still
  // counts as whole, a gap before it does not.
  const sound = Buffer.from(samplesOf(received).buffer);
  await page.context().close();
  return {
    toServer: lossPerMinute(received),
    toPage: lossPerMinute(wavFile([heard], 16_000)),
    isWhole: heard.subarray(0, sound.length).equals(sound),
    mainThreadMs: (busyMs * 60) / measuredSeconds,
    delay: soundDelay({
      received,
      arrivals: await speech.arrivals(id),
      device: asOnTheWire(blocks, rate),
      deviceBeganAtMs: beganAtMs,
      contextRate,
      blockTimes,
    }),
  };
}

/**
 * Scales to a full minute: with 54 measured seconds, 27 ms lost become 30. Jumps forwards and
 * backwards are summed apart, so that they cannot cancel out.
 */
function lossPerMinute(wav: Buffer) {
  const jumps = jumpsInTone(wav, noticedMs);
  const sum = (some: number[]) => some.reduce((total, jump) => total + Math.abs(jump), 0);
  const perMinute = (ms: number) => Math.round((ms * 60) / measuredSeconds);
  return {
    lostMs: perMinute(sum(jumps.filter((jump) => jump > 0))),
    repeatedMs: perMinute(sum(jumps.filter((jump) => jump < 0))),
  };
}
