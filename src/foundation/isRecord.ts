/** Whether an unknown value, such as parsed JSON, is an object with fields; a list is none. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
