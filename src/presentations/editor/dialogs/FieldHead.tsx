import type { SlideTextStyle } from '../../../foundation/records/presentation';
import { hasAnyValue } from '../../editing/hasAnyValue';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { HtmlToggleButton, StyleToggleButton } from './fieldToggles';

type FieldHeadProps = {
  copy: PresentationPropertiesCopy;
  /** Of the field below. */
  id: string;
  label: string;
  /** What the dialogs call it, where that is another word. */
  name?: string;
  html: string | null | undefined;
  style: SlideTextStyle | undefined;
  onOpenHtml: () => void;
  onOpenStyle: () => void;
};

/** The label of a slide's text, and the way to its formats and its look. */
export const FieldHead = ({
  copy,
  id,
  label,
  name = label,
  html,
  style,
  onOpenHtml,
  onOpenStyle,
}: FieldHeadProps) => (
  <div className="FieldHead">
    <label className="Field-label" htmlFor={id}>
      {label}
    </label>
    <HtmlToggleButton
      label={`${copy.editHtml}: ${name}`}
      active={Boolean(html?.trim())}
      onClick={onOpenHtml}
    />
    <StyleToggleButton
      label={`${copy.editStyle}: ${name}`}
      active={hasAnyValue(style)}
      onClick={onOpenStyle}
    />
  </div>
);
