/*
 * Turns a microphone track and the states around it into one flat record. The label is sorted into
 * a coarse device type, which is there even without a track; the other fields pass through
 * withoutEmpty, so one without a value is absent instead of null. Nothing is kept between calls.
 */
import { withoutEmpty } from './withoutEmpty';

/** The first match counts: a USB headset that names its Bluetooth stick is a Bluetooth device. */
const hints = [
  ['bluetooth', ['airpods', 'bluetooth']],
  ['usb', ['usb']],
  ['virtual', ['vb-cable', 'stereo mix', 'virtual', 'blackhole', 'loopback']],
  ['builtin', ['built-in', 'internal', 'iphone', 'ipad', 'macbook']],
] as const;

type DeviceTypeHint = (typeof hints)[number][0] | 'unknown';

export function deviceTypeHint(label: string): DeviceTypeHint {
  const text = label.toLowerCase();
  // The order of the rows decides, not the order of words in the label: "Loopback USB" gives
  // "usb", because that row is tried before "virtual". An empty label matches no word and gives
  // "unknown".
  return hints.find(([, words]) => words.some((word) => text.includes(word)))?.[0] ?? 'unknown';
}

type AudioInputFacts = {
  track?: MediaStreamTrack | null;
  audioContext?: AudioContext | null;
  /** Blocks of sound that the session has taken so far. */
  framesProcessed?: number;
  ttsContextState?: string | null;
  audioSessionType?: string | null;
};

/** What the server learns about a microphone, in its own field names. */
export function describeAudioInput({
  track,
  audioContext,
  framesProcessed,
  ttsContextState,
  audioSessionType,
}: AudioInputFacts) {
  // Without a track this is an empty object, so each field read from it is undefined and gets
  // dropped below.
  const settings: MediaTrackSettings & { latency?: number } = track?.getSettings() ?? {};
  return {
    device_type_hint: deviceTypeHint(track?.label ?? ''),
    ...withoutEmpty({
      device_id: settings.deviceId,
      device_label: track?.label,
      sample_rate: settings.sampleRate,
      sample_size: settings.sampleSize,
      channel_count: settings.channelCount,
      latency: settings.latency,
      echo_cancellation: settings.echoCancellation,
      noise_suppression: settings.noiseSuppression,
      auto_gain_control: settings.autoGainControl,
      track_state: track?.readyState,
      muted: track?.muted,
      enabled: track?.enabled,
      audio_context_state: audioContext?.state,
      audio_context_sample_rate: audioContext?.sampleRate,
      audio_frames_processed: framesProcessed,
      tts_context_state: ttsContextState,
      audio_session_type: audioSessionType,
    }),
  };
}

export type AudioInputSnapshot = ReturnType<typeof describeAudioInput>;
