import { type ReactNode, useId } from 'react';
import type { FieldControl } from '../../foundation/widgets/Field';
import { CircleAlert } from '../../foundation/widgets/icons';
import { HtmlToggleButton, StyleToggleButton } from './dialogs/fieldToggles';
import type { PresentationPropertiesCopy } from './presentationProperties.texts';

type SlideFieldProps = {
  label: string;
  /** What the buttons call the field; its label without this. */
  name?: string;
  copy: PresentationPropertiesCopy;
  /** Whether some of the text is formatted, and whether the field has a look of its own. */
  isFormatted: boolean;
  isStyled: boolean;
  onOpenHtml: () => void;
  onOpenStyle: () => void;
  error?: string | null;
  children: (control: FieldControl) => ReactNode;
};

/** A text of a slide, with the ways to its formatting and its look beside the label. */
export function SlideField({
  label,
  name = label,
  copy,
  isFormatted,
  isStyled,
  onOpenHtml,
  onOpenStyle,
  error,
  children,
}: SlideFieldProps) {
  const id = useId();
  const errorId = `${id}-error`;
  return (
    <div className="Field">
      <div className="FieldHead">
        <label className="Field-label" htmlFor={id}>
          {label}
        </label>
        <HtmlToggleButton
          label={`${copy.editHtml}: ${name}`}
          active={isFormatted}
          onClick={onOpenHtml}
        />
        <StyleToggleButton
          label={`${copy.editStyle}: ${name}`}
          active={isStyled}
          onClick={onOpenStyle}
        />
      </div>
      {children({
        id,
        'aria-describedby': error ? errorId : undefined,
        'aria-invalid': error ? true : undefined,
      })}
      {error && (
        <p className="Field-error" id={errorId}>
          <CircleAlert size={14} aria-hidden />
          {error}
        </p>
      )}
    </div>
  );
}
