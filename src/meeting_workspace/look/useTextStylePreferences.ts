import { useEffect, useMemo, useState } from 'react';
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
  useEffect(() => onTextStyleStored(() => setOnDevice(readStoredTextStyle())), []);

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
