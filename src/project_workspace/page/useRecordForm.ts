import { useState } from 'react';

export type RecordForm<Fields> = {
  /** As the form shows them. */
  values: Fields;
  /** Only what the user has changed. */
  edits: Partial<Fields>;
  edit: (fields: Partial<Fields>) => void;
  /** Tells that these edits now stand in the record. Whatever was changed meanwhile is still one. */
  settle: (saved: Partial<Fields>) => void;
};

/**
 * A form over a stored record. It holds only what the user has changed; all else follows the record,
 * which colleagues change, too.
 */
export function useRecordForm<Fields extends object>(stored: Fields): RecordForm<Fields> {
  const [edits, setEdits] = useState<Partial<Fields>>({});
  return {
    values: { ...stored, ...edits },
    edits,
    // What is back as it was stored is no edit any more, and undoes nobody else's.
    edit: (fields) => setEdits((held) => without({ ...held, ...fields }, stored)),
    settle: (saved) => setEdits((held) => without(held, saved)),
  };
}

function without<Fields extends object>(
  held: Partial<Fields>,
  known: Partial<Fields>,
): Partial<Fields> {
  const left = { ...held };
  for (const key in known) if (left[key] === known[key]) delete left[key];
  return left;
}
