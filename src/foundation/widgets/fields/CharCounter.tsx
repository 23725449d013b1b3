/** "length/max" under a text field; red above the limit. */
export function CharCounter({ length, max }: { length: number; max: number }) {
  return (
    <p className="CharCounter" data-over={length > max || undefined}>
      {`${length}/${max}`}
    </p>
  );
}
