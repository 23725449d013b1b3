/**
 * Stops a stream's tracks, or finds its first audio track still live.
 */
export function stopTracks(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}

export const liveAudioTrack = (stream: MediaStream): MediaStreamTrack | undefined =>
  stream.getAudioTracks().find((track) => track.readyState === 'live');
