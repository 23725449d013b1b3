/** A new random id. Only pages opened over https can make UUIDs; elsewhere it is a shorter text. */
export function newId(createUuid?: () => string): string {
  if (createUuid) return createUuid();
  if ('randomUUID' in crypto) return crypto.randomUUID();
  return `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`;
}
