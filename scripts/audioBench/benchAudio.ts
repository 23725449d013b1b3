/*
 * Measures sound under several burdens on the page, then memory over a long replay and over
 * repeated starts and stops, and prints the results. The measurements share one stage and run one
 * after another.
 */
import { measureReplay, measureRestarts } from './measureMemory.ts';
import { type Burden, measureSound } from './measureSound.ts';
import { startStage } from './startStage.ts';

/**
 * Each burden is put on the page by the measurement that receives it; the key is the heading in
 * the report.
 */
const burdens: Record<string, Burden> = {
  'idle page': async () => {},
  '3,000 rows, scrolled': async (page, speech) => {
    await speech.now({ type: 'long_transcript', sentences: 3000 });
    await page.getByLabel('Transcript').evaluate((list) => {
      const scroll = () => {
        // Moves two pixels per millisecond and starts again at the top: after 5000 ms in a list
        // 4000 pixels high, 10000 leaves 2000.
        list.scrollTop = (performance.now() * 2) % list.scrollHeight;
        requestAnimationFrame(scroll);
      };
      scroll();
    });
  },
  'frozen for 300 ms every 2 s': (page) =>
    page.evaluate(() => {
      const freeze = () => {
        const until = performance.now() + 300;
        // Spins on purpose: waiting with a timer would leave the main thread free.
        while (performance.now() < until);
      };
      setInterval(freeze, 2000);
    }),
};

const megabytes = (value: number) => `${value.toFixed(1)} MB`;

export async function benchAudio({ replayMinutes }: { replayMinutes: number }) {
  const stage = await startStage();
  try {
    for (const [name, burden] of Object.entries(burdens)) {
      // Side by side they would measure each other.
      const { toServer, toPage, isWhole, delay, mainThreadMs } = await measureSound(stage, burden);
      const { measured, least } = delay;
      console.log(`
${name}
  lost ${toServer.lostMs} ms and repeated ${toServer.repeatedMs} ms a minute on the way to the server
    (${toPage.lostMs} and ${toPage.repeatedMs} ms of them before the page got the sound)
  from page to server: ${isWhole ? 'every sample, once and in order' : 'NOT WHOLE'}
  delay: median ${measured.median} ms, 95th percentile ${measured.late} ms (floor ${least.median} and ${least.late} ms)
  main thread: ${Math.round(mainThreadMs)} ms a minute`);
    }
    const replay = await measureReplay(stage, replayMinutes);
    console.log(`
four hours of traffic in ${replayMinutes} minutes: heap ${megabytes(replay.replayHeap)} with ${replay.sentences} sentences
  (${megabytes(replay.loadedHeap)} when a fresh page gets the same text at once)`);
    const restarts = await measureRestarts(stage);
    console.log(`
20 starts and stops: heap ${megabytes(restarts.firstHeap)} before, ${megabytes(restarts.lastHeap)} after`);
  } finally {
    // Runs even when a measurement throws, so the stage doesn't stay open.
    await stage.close();
  }
}
