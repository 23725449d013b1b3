const holders = new Map<string, number>();

/**
 * Keeps a class on the body until the returned function is called. Several callers can hold the same
 * class: the last one to let go takes it away.
 */
export function holdBodyClass(name: string): () => void {
  holders.set(name, (holders.get(name) ?? 0) + 1);
  document.body.classList.add(name);
  let isHeld = true;
  return () => {
    if (!isHeld) return;
    isHeld = false;
    const left = (holders.get(name) ?? 1) - 1;
    holders.set(name, left);
    if (left === 0) document.body.classList.remove(name);
  };
}
