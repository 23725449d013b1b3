/** Everything that one comes to from the starts, by what each leads on to. */
export function reach(
  starts: Iterable<string>,
  next: (from: string) => readonly string[] | undefined,
): Set<string> {
  const reached = new Set(starts);
  for (const one of reached) next(one)?.forEach((other) => reached.add(other));
  return reached;
}
