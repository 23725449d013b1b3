import { useEffect, useEffectEvent, useRef, useState } from 'react';

type RichTextColorButtonProps = {
  label: string;
  /** Hears the colour that people settle on, not all that they pass in the picker. */
  onPick: (color: string) => void;
};

export function RichTextColorButton({ label, onPick }: RichTextColorButtonProps) {
  const [color, setColor] = useState('#2563eb');
  const input = useRef<HTMLInputElement>(null);
  const pick = useEffectEvent(onPick);
  useEffect(() => {
    const field = input.current;
    if (!field) return;
    // React's "onChange" means "input": it would close the picker at its first movement.
    const handleChange = () => pick(field.value);
    field.addEventListener('change', handleChange);
    return () => field.removeEventListener('change', handleChange);
  }, []);

  return (
    <span className="RichTextColorButton" title={label} style={{ color }}>
      <span aria-hidden>A</span>
      <input
        ref={input}
        type="color"
        aria-label={label}
        value={color}
        // The picker, which opens as well, tells only of other colours.
        onClick={() => onPick(color)}
        onChange={({ target }) => setColor(target.value)}
      />
    </span>
  );
}
