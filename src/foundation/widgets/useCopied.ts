import { useMemo, useState } from 'react';
import { useLastingEffect } from './useLastingEffect';

const markShownMs = 1800;

type Copied = {
  /** The text that was just copied, by its id; null after a moment. */
  copiedId: string | null;
  /** Tells whether the clipboard took the text. */
  copy: (text: string, id: string) => Promise<boolean>;
};

/** Copies texts, and names the last one for a moment, so that its button can say that it was copied. */
export function useCopied(shownMs = markShownMs): Copied {
  const [copiedId, setCopiedId] = useState<string | null>(null);
  const copier = useMemo(() => createCopier(setCopiedId, shownMs), [shownMs]);
  useLastingEffect(() => copier.stop, [copier]);
  return { copiedId, copy: copier.copy };
}

/** The same without React: `mark` gets the id of the copied text, and null after a moment. */
export function createCopier(mark: (id: string | null) => void, shownMs: number) {
  let lastCopy = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  return {
    copy: async (text: string, id: string): Promise<boolean> => {
      lastCopy += 1;
      const ownCopy = lastCopy;
      // Pages without https have no clipboard. The async function turns that error into a rejection.
      const isTaken = await (async () => navigator.clipboard.writeText(text))().then(
        () => true,
        () => false,
      );
      // Nothing to mark: the screen is gone, or another text was copied meanwhile.
      if (ownCopy !== lastCopy) return isTaken;
      clearTimeout(timer);
      mark(isTaken ? id : null);
      if (isTaken) timer = setTimeout(() => mark(null), shownMs);
      return isTaken;
    },
    stop: () => {
      lastCopy += 1;
      clearTimeout(timer);
    },
  };
}
