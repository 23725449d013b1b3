/*
 * Draws a live recording session as plain labelled elements and buttons, so that a test can drive
 * it and read its results. The options come from the address once, when the module loads, and go
 * into `useLiveRecording` together with callbacks that add lines to the Events list. Buttons call
 * the session's methods, and the session's state and segments come back through rendering.
 * Loudness takes another path: the meter subscribes to `levels` and writes to its bars directly,
 * without rendering again.
 */
import { memo, StrictMode, useEffect, useRef, useState } from 'react';
import { createRoot } from 'react-dom/client';
import {
  type AudioInputDevice,
  listAudioInputs,
} from '../../src/meeting_capture/setup/audioInputs';
import { levelBarHeights } from '../../src/meeting_capture/levelBars';
import type { LiveSegment } from '../../src/meeting_capture/liveSegment';
import {
  type LiveRecordingSession,
  type LiveRecordingOptions,
  useLiveRecording,
} from '../../src/meeting_capture/useLiveRecording';

/** The meeting's options as JSON, under "options" in the address. */
const options = JSON.parse(
  new URLSearchParams(window.location.search).get('options') ?? '{}',
) as LiveRecordingOptions;

/** A live meeting without any of the app around it: every result on screen, every action a button. */
function LivePage() {
  const [events, setEvents] = useState<string[]>([]);
  // Adds to the newest list through the updater, so a callback kept from an earlier render loses
  // no lines. `join` turns an undefined part into nothing, so a "done" without a reason leaves
  // just the word and the id.
  const log = (...event: unknown[]) => setEvents((before) => [...before, event.join(' ')]);
  const meeting = useLiveRecording({
    ...options,
    onDone: (id, reason) => log('done', id, reason),
    onStopError: (error) => log('stop-error', error),
    onStartError: (code) => log('start-error', code),
    onRoomEvent: (event) => log('room', JSON.stringify(event)),
  });
  const { state, elapsedSeconds, error, providerReconnecting } = meeting;

  const changeMicrophone = async ({ deviceId, label }: AudioInputDevice) => {
    try {
      log('microphone', (await meeting.changeMicrophone(deviceId, label)).label);
    } catch (failure) {
      log('microphone-error', failure);
    }
  };
  const translateIntoJapanese = () =>
    meeting.reconfigure({
      translationMode: 'one_way',
      translationLanguage: 'ja',
      speechLanguages: options.speechLanguages,
    });

  return (
    <>
      <header>
        <output aria-label="State">{state}</output>
        <output aria-label="Clock">{elapsedSeconds}</output>
        <output aria-label="Provider">{providerReconnecting ? 'away' : 'there'}</output>
        <Meter levels={meeting.levels} />
      </header>
      <p role="alert">{error}</p>
      <button onClick={() => void meeting.start({ resumed: Boolean(options.resumeRecordingId) })}>
        Start
      </button>
      <button onClick={meeting.pause}>Pause</button>
      <button onClick={() => void meeting.resume()}>Resume</button>
      <button onClick={() => void meeting.stop()}>Stop</button>
      <button onClick={translateIntoJapanese}>Translate into Japanese</button>
      <Microphones onChoose={(input) => void changeMicrophone(input)} />
      <ol aria-label="Events">
        {events.map((event, index) => (
          <li key={index}>{event}</li>
        ))}
      </ol>
      <Segments label="Transcript" segments={meeting.segments} />
      <Segments label="Being said" segments={meeting.partialSegments} />
    </>
  );
}

function Microphones({ onChoose }: { onChoose: (input: AudioInputDevice) => void }) {
  const [inputs, setInputs] = useState<AudioInputDevice[]>([]);
  // Asks once after mounting. If the devices can't be listed, the list stays empty and no
  // microphone button appears.
  useEffect(() => {
    listAudioInputs().then(setInputs, () => {});
  }, []);
  return inputs.map((input) => (
    <button key={input.deviceId} onClick={() => onChoose(input)}>
      {input.label}
    </button>
  ));
}

function Segments({ label, segments }: { label: string; segments: readonly LiveSegment[] }) {
  return (
    <ol aria-label={label}>
      {segments.map((segment) => (
        <Row key={segment.id} segment={segment} />
      ))}
    </ol>
  );
}

/**
 * Thanks to `memo`, a row is drawn again only when it gets another segment object, so a long
 * transcript doesn't redraw unchanged rows.
 */
const Row = memo(function Row({ segment }: { segment: LiveSegment }) {
  return (
    <li>
      <span>{segment.text}</span> <i>{segment.translationText}</i>
    </li>
  );
});

function Meter({ levels }: { levels: LiveRecordingSession['levels'] }) {
  const bars = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const draw = () => {
      const heights = levelBarHeights(levels.getSnapshot());
      // Bars and heights are matched by index. Heights are percentages: 40 becomes `scaleY(0.4)`.
      for (const [index, bar] of Array.from(bars.current?.children ?? []).entries())
        (bar as HTMLElement).style.transform = `scaleY(${heights[index]! / 100})`;
    };
    // Draws once before subscribing, so that the bars don't wait for the first change. What
    // `subscribe` returns serves as the effect's cleanup.
    draw();
    return levels.subscribe(draw);
  }, [levels]);
  return (
    <div className="Meter" aria-label="Loudness" ref={bars}>
      {levels.getSnapshot().map((_level, index) => (
        <span key={index} />
      ))}
    </div>
  );
}

createRoot(document.getElementById('live')!).render(
  <StrictMode>
    <LivePage />
  </StrictMode>,
);
