import { fontFamilyOptions } from '../../foundation/text/fontFamilies';
import { ColorInput } from '../../foundation/widgets/fields/ColorInput';
import { Field } from '../../foundation/widgets/fields/Field';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Bold, Italic } from '../../foundation/widgets/icons';
import { SelectField } from '../../foundation/widgets/fields/SelectField';
import { LineHeightField } from './LineHeightField';
import type { TranscriptTextStyle, unsetTextStyle } from './textStyles';
import type { TranscriptDisplayTexts } from './TranscriptDisplayDialog.texts';

const transcriptFontSizes = Array.from({ length: 27 }, (_, index) => 10 + index);

type TextStyleFieldsProps = {
  texts: TranscriptDisplayTexts;
  style: TranscriptTextStyle;
  /** What the screen uses where the style sets nothing. */
  unset: ReturnType<typeof unsetTextStyle>;
  onChange: (change: Partial<TranscriptTextStyle>) => void;
};

/** The fields of one text style. */
export function TextStyleFields({ texts, style, unset, onChange }: TextStyleFieldsProps) {
  return (
    <div className="DisplaySettings-fields">
      <SelectField
        label={texts.fontSize}
        value={style.font_size ?? unset.font_size}
        onChange={({ target }) => onChange({ font_size: Number(target.value) })}
      >
        {transcriptFontSizes.map((size) => (
          <option key={size}>{size}</option>
        ))}
      </SelectField>
      <Field label={texts.color}>
        {(control) => (
          <span className="DisplaySettings-marks">
            <ColorInput
              {...control}
              value={style.color || unset.color}
              onChange={(color) => onChange({ color })}
            />
            <IconButton
              icon={Bold}
              label={texts.bold}
              aria-pressed={style.bold}
              onClick={() => onChange({ bold: !style.bold })}
            />
            <IconButton
              icon={Italic}
              label={texts.italic}
              aria-pressed={style.italic}
              onClick={() => onChange({ italic: !style.italic })}
            />
          </span>
        )}
      </Field>
      <SelectField
        label={texts.fontFamily}
        value={style.font_family ?? ''}
        onChange={({ target }) => onChange({ font_family: target.value || null })}
      >
        <option value="">{texts.defaultFont}</option>
        {fontFamilyOptions.map(({ label, value }) => (
          <option key={value} value={value}>
            {label}
          </option>
        ))}
      </SelectField>
      <LineHeightField
        label={texts.lineHeight}
        value={style.line_height ?? unset.line_height}
        onChange={(line_height) => onChange({ line_height })}
      />
    </div>
  );
}
