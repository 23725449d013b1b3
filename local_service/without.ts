/** A copy of the record that lacks some fields: those that the service keeps to itself. */
export function without<Record extends object, Key extends keyof Record>(
  record: Record,
  ...keys: Key[]
): Omit<Record, Key> {
  const left = new Set<unknown>(keys);
  // Field by field: a copy from which fields are deleted is slow to read and to send.
  const copy: Partial<Record> = {};
  for (const key in record) if (!left.has(key)) copy[key] = record[key];
  return copy as Omit<Record, Key>;
}
