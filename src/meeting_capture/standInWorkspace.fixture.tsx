import { useState } from 'react';
import type { HostedWorkspaceProps } from './host/HostedWorkspace';

/** Stands in for the screen of a hosted meeting; its seconds are lost when it is unmounted. */
export async function loadStandInWorkspace() {
  return function StandInWorkspace(props: HostedWorkspaceProps) {
    const { recordingId, onMinimize, onComplete, onStateChange } = props;
    const [seconds, setSeconds] = useState(0);

    function speak() {
      setSeconds(seconds + 1);
      onStateChange({
        projectId: 'p',
        recordingId,
        recordingName: 'Weekly',
        liveProvider: 'soniox',
        modelName: null,
        state: 'recording',
        elapsedSeconds: seconds,
        latestSpeaker: 'Aiko',
        latestText: 'word '.repeat(seconds),
        latestTranslationText: '',
      });
    }
    return (
      <section aria-label={`Session of ${recordingId}`}>
        <p>{seconds} seconds</p>
        <button onClick={speak}>Speak</button>
        <button onClick={onMinimize}>Minimise</button>
        <button onClick={() => onComplete(recordingId)}>End</button>
      </section>
    );
  };
}
