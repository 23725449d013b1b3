import { useEffect, useRef, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import type { UserAccount } from '../../foundation/records/account';
import { useAuth } from '../../foundation/session/useAuth';
import { readStoredTextStyle, storeTextStyle } from './storedTextStyle';
import { defaultTranscriptStyle, defaultTranslationStyle, mergeTextStyle } from './textStyles';
import type { TranscriptTextStyle } from './textStyles';
import { readUiStyle } from './uiStyle';

export type TextKind = 'transcript' | 'translation';

/** The reader's text styles while they are edited: kept on the account, or on the device without one. */
export function useTextStyleDraft({ onSaved }: { onSaved: () => void }) {
  const { user, updateUser } = useAuth();
  const [styles, setStyles] = useState(() => {
    const stored = user ? readUiStyle(user.ui_style) : readStoredTextStyle();
    return {
      transcript: mergeTextStyle(defaultTranscriptStyle, stored.transcript),
      translation: mergeTextStyle(defaultTranslationStyle, stored.translation),
    };
  });
  const [saving, setSaving] = useState<'idle' | 'running' | 'failed'>('idle');
  const request = useRef<AbortController>(null);
  // Cancels a save that still runs when the dialog closes: its late answer must change nothing.
  useEffect(() => () => request.current?.abort(), []);

  const change = (kind: TextKind, fields: Partial<TranscriptTextStyle>) =>
    setStyles((held) => ({ ...held, [kind]: { ...held[kind], ...fields } }));

  async function save() {
    if (saving === 'running') return;
    if (!user) {
      storeTextStyle(styles);
      return onSaved();
    }
    setSaving('running');
    request.current = new AbortController();
    const { font_size, font_family } = readUiStyle(user.ui_style);
    try {
      const { data } = await apiClient.patch<UserAccount>(
        '/api/v1/auth/me/style',
        { font_size, font_family, ...styles },
        { signal: request.current.signal },
      );
      updateUser(data);
      onSaved();
    } catch {
      setSaving('failed');
    }
  }

  return { styles, change, save, saving };
}
