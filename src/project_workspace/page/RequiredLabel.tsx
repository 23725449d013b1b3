/** The label of a field that has to be filled. */
export function RequiredLabel({ children }: { children: string }) {
  return (
    <>
      {children}{' '}
      <span className="RequiredLabel-mark" aria-hidden>
        *
      </span>
    </>
  );
}
