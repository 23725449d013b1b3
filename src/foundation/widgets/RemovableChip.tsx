import type { ReactNode } from 'react';
import type { Hue } from './hue';
import { X } from './icons';

type RemovableChipProps = {
  /** A small picture before the label. */
  picture?: ReactNode;
  label: string;
  /** A short code behind the label. */
  code?: ReactNode;
  hue?: Hue;
  /** Begins the button's name: "Remove" and the label. */
  removeLabel: string;
  /** Whose chip this is, for screen readers, where several people have the same one. */
  owner?: string;
  /** Left out for a chip that must stay. */
  onRemove?: (() => void) | false;
  disabled?: boolean;
};

/** One of several chosen things, with a cross that takes it out. */
export function RemovableChip({
  picture,
  label,
  code,
  hue,
  removeLabel,
  owner,
  onRemove,
  disabled = false,
}: RemovableChipProps) {
  return (
    <span className="RemovableChip" data-hue={hue}>
      {picture}
      <span className="RemovableChip-label">{label}</span>
      {code && <span className="RemovableChip-code">{code}</span>}
      {onRemove && (
        <button
          type="button"
          className="RemovableChip-remove"
          aria-label={`${removeLabel} ${label}`}
          // oxlint-disable-next-line jsx-a11y/role-supports-aria-props -- every role has it since ARIA 1.3.
          aria-description={owner}
          disabled={disabled}
          onClick={(event) => {
            // Else the press would go on to the box around the chips, which often opens a list.
            event.stopPropagation();
            onRemove();
          }}
        >
          <X size={14} aria-hidden />
        </button>
      )}
    </span>
  );
}
