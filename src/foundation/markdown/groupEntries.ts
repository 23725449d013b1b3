/** Entries under a label such as "Decisions:", or one entry that stands alone. */
type EntryGroup = {
  /** Empty for an entry of its own. */
  label: string;
  /** The entry itself, or what follows the label on its line. */
  text: string;
  entries: string[];
};

/** "**Any words:**" or plain words with a colon, and what follows them. */
const labelPattern = /^(\*\*[^*]{1,80}:\*\*|[\p{Letter}\p{Mark}0-9\s/&,-]{1,80}:)(?:\s+(.+))?$/su;

/** Sorts the entries of a flat list under the labels among them. */
export function groupEntries(entries: readonly string[]): EntryGroup[] {
  const groups: EntryGroup[] = [];
  for (const entry of entries) {
    const [, label, text = ''] = labelPattern.exec(entry.trim()) ?? [];
    const last = groups.at(-1);
    if (label) groups.push({ label, text, entries: [] });
    else if (last?.label) last.entries.push(entry);
    else groups.push({ label: '', text: entry, entries: [] });
  }
  return groups;
}
