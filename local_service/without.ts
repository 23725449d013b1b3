/** A copy of the record that lacks some fields: those that the service keeps to itself. */
export function without<Record extends object, Key extends keyof Record>(
  record: Record,
  ...keys: Key[]
): Omit<Record, Key> {
  const left = new Set<string>(keys.map(String));
  // Made anew: a copy from which fields are deleted is slow to read and to send.
  const kept = Object.entries(record).filter(([key]) => !left.has(key));
  return Object.fromEntries(kept) as Omit<Record, Key>;
}
