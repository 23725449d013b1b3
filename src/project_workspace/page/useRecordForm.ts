import { DraftStore } from '../../foundation/stores/DraftStore';
import { useStored } from '../../foundation/stores/useStored';

export type RecordForm<Fields> = {
  /** As the form shows them. */
  values: Fields;
  /** Only what the user has changed. */
  edits: Partial<Fields>;
  /** Whether there are any by now, whatever was drawn last. */
  isEdited: () => boolean;
  edit: (fields: Partial<Fields>) => void;
  /** Tells that these edits now stand in the record. What was changed meanwhile stays an edit. */
  settle: (saved: Partial<Fields>) => void;
  /** Shows the record again. */
  discard: () => void;
};

/** What was entered, also when it is back as it was, and what the record held at that moment. */
type Draft<Fields> = { entered: Partial<Fields>; over: Partial<Fields> };

const editsOf = <Fields extends object>({ entered, over }: Draft<Fields>) => without(entered, over);

const isEdited = (draft: Draft<object>) => Object.keys(editsOf(draft)).length > 0;

/** By project and form: what was not saved yet is still there when its writer comes back to the page. */
const drafts = new DraftStore<Draft<object>>(isEdited);
const noDraft = { entered: {}, over: {} };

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
  const edits = editsOf((useStored(drafts, key) ?? noDraft) as Draft<Fields>);
  const held = () => (drafts.get(key) ?? noDraft) as Draft<Fields>;
  return {
    values: { ...stored, ...edits },
    edits,
    isEdited: () => isEdited(held()),
    // A field that is back as it was stored is no edit: saving it could undo a colleague's.
    edit: (fields) => {
      const { entered, over } = held();
      const former = { ...over };
      for (const field in fields) former[field] = stored[field];
      drafts.set(key, { entered: { ...entered, ...fields }, over: former });
    },
    // A field that was put back during the save is an edit: the record has just changed.
    settle: (saved) => {
      const { entered, over } = held();
      drafts.set(key, { entered: without(entered, saved), over: { ...over, ...saved } });
    },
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
