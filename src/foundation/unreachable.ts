/** Ends a switch over one of our own unions: a forgotten case then fails to compile. */
export function unreachable(value: never): never {
  throw new Error(`Unexpected value: ${String(value)}`);
}
