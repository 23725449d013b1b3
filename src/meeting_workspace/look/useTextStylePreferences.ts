import { useEffect, useMemo, useState } from 'react';
import { isSameData } from '../../foundation/stores/isSameData';
import { useAuth } from '../../foundation/session/useAuth';
import { onTextStyleStored, readStoredTextStyle } from './storedTextStyle';
import {
  defaultTranscriptStyle,
  defaultTranslationStyle,
  mergeTextStyle,
  shownTextStyle,
} from './textStyles';
import type { TranscriptTextStyle } from './textStyles';
import { readUiStyle } from './uiStyle';

/** Memoised: every row of a transcript gets these objects, and would be drawn again. */
function useTextStyle(defaults: TranscriptTextStyle, stored: unknown) {
  const style = useMemo(() => mergeTextStyle(defaults, stored), [defaults, stored]);
  const css = useMemo(() => shownTextStyle(style), [style]);
  return [style, css] as const;
}

/**
 * How the reader wants original text and translation: as chosen on the account, or on this device by
 * somebody without one. The styles tell whether a text is shown, their `TextStyle` twins how.
 */
export function useTextStylePreferences() {
  const { user } = useAuth();
  const [onDevice, setOnDevice] = useState(readStoredTextStyle);
  useEffect(() => {
    const follow = () => {
      const stored = readStoredTextStyle();
      // An equal one must stay the same object.
      setOnDevice((last) => (isSameData(last, stored) ? last : stored));
    };
    // It may have changed while the transcript's tab was hidden.
    follow();
    return onTextStyleStored(follow);
  }, []);

  const stored = user ? readUiStyle(user.ui_style) : onDevice;
  const [transcriptStyle, transcriptTextStyle] = useTextStyle(
    defaultTranscriptStyle,
    stored.transcript,
  );
  const [translationStyle, translationTextStyle] = useTextStyle(
    defaultTranslationStyle,
    stored.translation,
  );
  return { transcriptStyle, translationStyle, transcriptTextStyle, translationTextStyle };
}
