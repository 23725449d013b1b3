/** A new random UUID. Browsers make them only on pages opened over https; elsewhere we do. */
export function newId(createUuid?: () => string): string {
  if (createUuid) return createUuid();
  if (typeof crypto.randomUUID === 'function') return crypto.randomUUID();
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  // The two fixed digits say that the rest is random.
  return digits.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12})$/, '$1-$2-4$3-8$4-$5');
}
