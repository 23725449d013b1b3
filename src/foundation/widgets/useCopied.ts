import { useEffect, useMemo, useState } from 'react';

const markShownMs = 1800;

type Copied = {
  /** What was copied last; null once the mark has been shown. */
  copiedId: string | null;
  /** Tells whether the clipboard took the text. */
  copy: (text: string, id: string) => Promise<boolean>;
};

/** Copies texts, and marks the last one for a moment so that its button can say so. */
export function useCopied(shownMs = markShownMs): Copied {
  const [copiedId, setCopiedId] = useState<string | null>(null);
  const copier = useMemo(() => createCopier(setCopiedId, shownMs), [shownMs]);
  useEffect(() => copier.stop, [copier]);
  return { copiedId, copy: copier.copy };
}

/** The same without React: `mark` is told what to mark. */
export function createCopier(mark: (id: string | null) => void, shownMs: number) {
  let lastCopy = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  return {
    copy: async (text: string, id: string): Promise<boolean> => {
      lastCopy += 1;
      const ownCopy = lastCopy;
      // On pages without https there is no clipboard at all.
      const isTaken = await (async () => navigator.clipboard.writeText(text))().then(
        () => true,
        () => false,
      );
      // The screen is gone, or another text was copied meanwhile.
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
