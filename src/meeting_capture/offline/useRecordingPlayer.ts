import { useLayoutEffect, useRef, useState } from 'react';
import { useLastingEffect } from '../../foundation/widgets/useLastingEffect';

type PlayerState = {
  /** The recording whose sound is loaded, and its address on this device. */
  loaded: { localId: string; url: string } | null;
  loadingId: string | null;
  playingId: string | null;
  /** The recording whose sound could not be played. */
  brokenId: string | null;
};

const atRest: PlayerState = { loaded: null, loadingId: null, playingId: null, brokenId: null };

export type RecordingPlayer = ReturnType<typeof useRecordingPlayer>;

/** Plays one recording of a list at a time. */
export function useRecordingPlayer(getFile: (localId: string) => Promise<File | null>) {
  const [state, setState] = useState(atRest);
  const audio = useRef<HTMLAudioElement>(null);
  const patch = (fields: Partial<PlayerState>) => setState((last) => ({ ...last, ...fields }));
  const url = state.loaded?.url;
  useLastingEffect(() => {
    if (url) return () => URL.revokeObjectURL(url);
  }, [url]);
  /** Null once nobody waits for a file any more. */
  const wantedId = useRef<string | null>(null);
  useLayoutEffect(
    () => () => {
      // The buttons go out of sight with their tab, so the sound can't go on, or begin.
      audio.current?.pause();
      wantedId.current = null;
      setState((last) => ({ ...last, loadingId: null }));
    },
    [],
  );

  async function toggle(localId: string) {
    const element = audio.current;
    if (element && state.loaded?.localId === localId) {
      patch({ brokenId: null });
      if (element.paused) await element.play().catch(() => patch({ brokenId: localId }));
      else element.pause();
      return;
    }
    patch({ loadingId: localId, brokenId: null });
    wantedId.current = localId;
    const file = await getFile(localId);
    if (wantedId.current !== localId) return;
    if (!file) return patch({ loadingId: null, brokenId: localId });
    const loaded = { localId, url: URL.createObjectURL(file) };
    patch({ loadingId: null, playingId: null, loaded });
  }

  return {
    ...state,
    audio,
    toggle: (localId: string) => void toggle(localId),
    markPlaying: (playingId: string | null) => patch({ playingId }),
    markBroken: (brokenId: string) => patch({ brokenId, playingId: null }),
    /** Silences what is played or about to be; with an id, only that recording. */
    close: (localId?: string) => {
      if (localId && localId !== state.loadingId && localId !== state.loaded?.localId) return;
      wantedId.current = null;
      setState(atRest);
    },
  };
}
