import { useState } from 'react';
import { readAccessToken } from '../api/storedSession';
import { useLastingEffect } from '../widgets/useLastingEffect';
import { DraftStore } from './DraftStore';
import { isSameData } from './isSameData';
import { mergeChanges } from './mergeChanges';

/** What stood in the forms that an ended session has closed, until they are open again. */
const drafts = new DraftStore<object>(() => true);

/** What `useKeptDraft` has kept. Each key belongs to one form. */
export const keptDraft = <Draft extends object>(key: string): Draft | undefined =>
  drafts.get(key) as Draft | undefined;

/**
 * Keeps what `read` gives, if anything, for the next opening of a form that an ended session closes with
 * its page. In any other way a form closes for good. `key` is one of a `DraftStore`.
 */
export function useKeptDraft(key: string, read: () => object | null): void {
  useLastingEffect(() => {
    drafts.remove(key);
    return () => {
      const draft = readAccessToken() ? null : read();
      if (draft) drafts.set(key, draft);
    };
  }, [key, read]);
}

type Draft<Fields> = { opened: Fields; fields: Fields };

/**
 * The fields of a form that takes long to fill in. After an ended session they are there again, laid over
 * what others have changed meanwhile.
 */
export function useDraft<Fields extends object>(key: string, offered: Fields) {
  const [draft, setDraft] = useState((): Draft<Fields> => {
    const kept = keptDraft<Draft<Fields>>(key);
    if (!kept) return { opened: offered, fields: offered };
    const versions = { bases: [kept.opened], mine: kept.fields, theirs: offered };
    return { opened: offered, fields: mergeChanges(versions) };
  });
  const { opened, fields } = draft;
  const isWritten = !isSameData(fields, opened);
  useKeptDraft(key, () => (isWritten ? draft : null));
  return {
    fields,
    change: (changed: Partial<Fields>) =>
      setDraft((held) => ({ ...held, fields: { ...held.fields, ...changed } })),
    /** Whether closing the form would lose something. */
    isWritten,
  };
}
