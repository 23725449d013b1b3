/** What the player shows. Replaced as a whole, and only when something in it has changed. */
export type TtsPlaybackState = {
  /** The user paused read-aloud. */
  paused: boolean;
  playing: boolean;
  /** 0 to 1. */
  volume: number;
  /** 0.1 to 4, in tenths. */
  speed: number;
  /** The browser keeps the page silent until the user presses Play. */
  activationRequired: boolean;
  /** An iPhone whose silent switch also mutes read-aloud. */
  requiresSilentModeOff: boolean;
  /** The service sent no speech for the last text. */
  isSpeechMissing: boolean;
  /** What is being said. */
  currentText: string;
  /** The latest whole translation. */
  latestText: string;
};

export const silentPlayback: TtsPlaybackState = {
  paused: false,
  playing: false,
  volume: 1,
  speed: 2,
  activationRequired: false,
  requiresSilentModeOff: false,
  isSpeechMissing: false,
  currentText: '',
  latestText: '',
};
