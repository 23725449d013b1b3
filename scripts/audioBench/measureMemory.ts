import { LiveMeetingPage } from '../../tests/live/LiveMeetingPage.ts';
import { PageCosts } from './pageCosts.ts';
import type { Stage } from './startStage.ts';

async function openMeeting(stage: Stage) {
  const { page, speech } = await stage.openPage();
  const { id, project_id: projectId } = await speech.createMeeting();
  const meeting = new LiveMeetingPage(page);
  await meeting.open({ projectId, resumeRecordingId: id, translationLanguage: 'ja' });
  // What the tests keep of each meeting is no memory of the app's.
  await page.evaluate(() => {
    const { blocks, blockTimes, tracks, contexts } = window.microphones;
    for (const list of [blocks, blockTimes, tracks, contexts]) list.push = () => 0;
  });
  const costs = await PageCosts.of(page);
  const startAndStop = async (during = async () => {}) => {
    await meeting.press('Start');
    await meeting.beingSaid.waitFor();
    await during();
    await meeting.press('Stop');
    await page.getByLabel('State').and(page.getByText('done')).waitFor();
  };
  return { page, speech, meeting, costs, startAndStop };
}

/** The heap after four hours of traffic, beside that of a page which gets the same text at once. */
export async function measureReplay(stage: Stage, minutes: number) {
  const replayed = await openMeeting(stage);
  const { speech, meeting, page } = replayed;
  const forMs = minutes * 60_000;
  let sentences = 0;
  await replayed.startAndStop(async () => {
    await speech.now({ type: 'replay', speechSeconds: 4 * 3600, forMs });
    await page.waitForTimeout(forMs + 2000);
    sentences = await meeting.sentences.count();
  });
  const replayHeap = await replayed.costs.heapMegabytes();
  await page.context().close();

  const loaded = await openMeeting(stage);
  await loaded.startAndStop(async () => {
    await loaded.speech.now({ type: 'long_transcript', sentences });
    await loaded.meeting.sentences.nth(sentences - 1).waitFor({ state: 'attached' });
  });
  const loadedHeap = await loaded.costs.heapMegabytes();
  await loaded.page.context().close();
  return { sentences, replayHeap, loadedHeap };
}

/** The heap after one and after twenty more starts and stops. */
export async function measureRestarts(stage: Stage) {
  const { page, costs, startAndStop } = await openMeeting(stage);
  await startAndStop();
  const firstHeap = await costs.heapMegabytes();
  for (let round = 0; round < 20; round += 1) {
    // Each start has to wait for the end before it.
    await startAndStop();
  }
  const lastHeap = await costs.heapMegabytes();
  await page.context().close();
  return { firstHeap, lastHeap };
}
