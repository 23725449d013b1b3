import type { AudioSourceMode } from '../../foundation/records/meetingSettings';

/** The running audio of one meeting. The microphone can be swapped; everything else stays. */
export type AudioCapture = {
  readonly mode: AudioSourceMode;
  /** What to record. With the microphone alone it changes with every new microphone. */
  readonly stream: MediaStream;
  /** The current microphone's track, also when other audio is mixed in. */
  readonly inputTrack: MediaStreamTrack;
  readonly audioContext: AudioContext;
  /** Hears what `stream` carries; 512 bins for the level meter. */
  readonly analyser: AnalyserNode;
  /** Releases the microphone; shared audio plays on. */
  stopMicrophone(): void;
  /** Fails with an "AbortError" when a newer stop or replacement overtook it. */
  replaceMicrophone(replacement: MicrophoneReplacement): Promise<void>;
  /** Releases everything; may be called twice. */
  cleanup(): void;
};

export type MicrophoneReplacement = {
  deviceId?: string | null;
  signal?: AbortSignal;
  /** Called once, when the new microphone's first sound arrives. */
  onFirstFrame?: () => void;
};
