import type { SlideTextStyle } from '../../../foundation/records/presentation';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { ColorSetting, NumberField, OptionField, StyleGroup } from './StyleControls';

type Border = NonNullable<SlideTextStyle['border']>;

const borderStyles = ['solid', 'dashed', 'dotted', 'double', 'none'] as const;

type BorderFieldsProps = {
  copy: PresentationPropertiesCopy;
  /** With the defaults of the element, where it has any. */
  border: Border;
  color: string;
  onChange: (patch: Border) => void;
};

export const BorderFields = ({ copy, border, color, onChange }: BorderFieldsProps) => (
  <StyleGroup label={copy.border}>
    <NumberField
      label={copy.borderWidth}
      min={0}
      max={40}
      placeholder="0"
      value={border.width}
      onChange={(width) => onChange({ width })}
    />
    <OptionField
      label={copy.borderStyle}
      inherit={copy.inherit}
      options={borderStyles}
      value={border.style}
      onChange={(style) => onChange({ style })}
    />
    <ColorSetting
      label={copy.borderColor}
      value={color}
      onChange={(picked) => onChange({ color: picked })}
    />
    <NumberField
      label={copy.borderRadius}
      min={0}
      max={100}
      placeholder="0"
      value={border.radius}
      onChange={(radius) => onChange({ radius })}
    />
    <NumberField
      label={copy.borderPadding}
      min={0}
      max={100}
      placeholder="0"
      value={border.padding}
      onChange={(padding) => onChange({ padding })}
    />
  </StyleGroup>
);
