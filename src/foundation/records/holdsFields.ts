import { isRecord } from '../isRecord';

/**
 * Whether a stored value is already as it was to become. The server may know more fields, and may
 * keep nothing where an empty text was sent; a missing field asks for nothing.
 */
export function holdsFields(stored: unknown, wanted: unknown): boolean {
  if (wanted === undefined) return true;
  if (Array.isArray(wanted))
    return (
      Array.isArray(stored) &&
      stored.length === wanted.length &&
      wanted.every((item, index) => holdsFields(stored[index], item))
    );
  if (isRecord(wanted))
    return (
      isRecord(stored) &&
      Object.entries(wanted).every(([field, value]) => holdsFields(stored[field], value))
    );
  return (stored ?? '') === (wanted ?? '');
}
