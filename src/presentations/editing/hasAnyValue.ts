/** Whether a style holds anything at any depth. A width of 0 does; "false" and empty texts don't. */
export function hasAnyValue(value: unknown): boolean {
  if (typeof value === 'object' && value !== null) return Object.values(value).some(hasAnyValue);
  return value !== null && value !== undefined && value !== '' && value !== false;
}
