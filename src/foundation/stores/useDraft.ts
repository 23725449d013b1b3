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
 * its page. In any other way a form closes for good. `key` is one of a `DraftStore`; without it, what was
 * kept stays as it is.
 */
export function useKeptDraft(key: string | null, read: () => object | null): void {
  useLastingEffect(() => {
    if (key === null) return;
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
 * what others have changed meanwhile. Until they are `shown`, they wait for an opening that shows them.
 */
export function useDraft<Fields extends object>(key: string, offered: Fields, shown = true) {
  const [draft, setDraft] = useState((): Draft<Fields> => {
    const kept = keptDraft<Draft<Fields>>(key);
    if (!kept) return { opened: offered, fields: offered };
    const versions = { bases: [kept.opened], mine: kept.fields, theirs: offered };
    return { opened: offered, fields: mergeChanges(versions) };
  });
  const { opened, fields } = draft;
  const isWritten = shown && !isSameData(fields, opened);
  useKeptDraft(shown ? key : null, () => (isWritten ? draft : null));
  return {
    fields,
    change: (changed: Partial<Fields>) =>
      setDraft((held) => ({ ...held, fields: { ...held.fields, ...changed } })),
    /** Whether closing the form would lose something. */
    isWritten,
  };
}
