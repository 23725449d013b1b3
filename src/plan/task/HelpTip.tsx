import { Info } from '../../foundation/widgets/icons';

/** A sign beside a field that says more when it is pointed at, pressed or reached by keyboard. */
export function HelpTip({ id, text }: { id: string; text: string }) {
  return (
    <span className="HelpTip">
      <button type="button" className="HelpTip-button" aria-labelledby={id}>
        <Info size={16} aria-hidden />
      </button>
      <span className="HelpTip-text" role="tooltip" id={id}>
        {text}
      </span>
    </span>
  );
}
