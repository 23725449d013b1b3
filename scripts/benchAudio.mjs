import { runnerImport } from 'vite';

/** Measures how sound travels from a microphone to the speech server, and what it costs the page. */
const { module } = await runnerImport('./scripts/audioBench/benchAudio.ts');
// Four hours of a meeting's traffic are replayed in so many minutes.
await module.benchAudio({ replayMinutes: Number(process.argv[2] ?? 10) });
