/** Three dots while the assistant answers. */
export function HelpTypingIndicator({ label }: { label: string }) {
  return (
    <output className="HelpTypingIndicator">
      <span aria-hidden />
      <span aria-hidden />
      <span aria-hidden />
      <span className="VisuallyHidden">{label}</span>
    </output>
  );
}
