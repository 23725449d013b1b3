/** A copy of the record that lacks some fields: those that the service keeps to itself. */
export function without<Record extends object, Key extends keyof Record>(
  record: Record,
  ...keys: Key[]
): Omit<Record, Key> {
  const copy: Omit<Record, Key> & Partial<Record> = { ...record };
  for (const key of keys) delete copy[key];
  return copy;
}
