import { DraftStore } from '../../foundation/stores/DraftStore';
import { useStored } from '../../foundation/stores/useStored';

export type RecordForm<Fields> = {
  /** As the form shows them. */
  values: Fields;
  /** Only what the user has changed. */
  edits: Partial<Fields>;
  edit: (fields: Partial<Fields>) => void;
  /** Tells that these edits now stand in the record. Whatever was changed meanwhile is still one. */
  settle: (saved: Partial<Fields>) => void;
  /** Shows the record again. */
  discard: () => void;
};

/** By project and form: what was not saved yet is still there when its writer comes back to the page. */
const drafts = new DraftStore<object>((edits) => Object.keys(edits).length > 0);
const noEdits = {};

/**
 * A form over a stored record. It holds only what the user has changed; all else follows the record,
 * which colleagues change, too.
 */
export function useRecordForm<Fields extends object>(
  stored: Fields,
  { projectId, name }: { projectId: string; name: string },
): RecordForm<Fields> {
  const key = `${projectId}/${name}`;
  // Each key belongs to one form.
  const edits = (useStored(drafts, key) ?? noEdits) as Partial<Fields>;
  const held = () => (drafts.get(key) ?? noEdits) as Partial<Fields>;
  return {
    values: { ...stored, ...edits },
    edits,
    // What is back as it was stored is no edit any more, and undoes nobody else's.
    edit: (fields) => drafts.set(key, without({ ...held(), ...fields }, stored)),
    settle: (saved) => drafts.set(key, without(held(), saved)),
    discard: () => drafts.remove(key),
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
