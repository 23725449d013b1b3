type SpinnerProps = {
  /** In px: 15 beside text, 28 for a whole page. */
  size?: number;
  /** Announced and read by screen readers; leave it out where a text beside it says the same. */
  label?: string;
};

export function Spinner({ size = 15, label }: SpinnerProps) {
  const ring = <span className="Spinner" style={{ width: size, height: size }} aria-hidden />;
  if (!label) return ring;
  return (
    <output className="Spinner-status">
      {ring}
      <span className="VisuallyHidden">{label}</span>
    </output>
  );
}
