/*
 * The form for the look of a text: font, colours, border, shadow and background. It holds no
 * values itself. Each field reads from `style`, falls back to a default where there is one, and
 * sends a patch with the one setting it changes; undefined in a patch takes the setting away.
 * Defaults are thus shown without being stored, and the owner has to merge the patches into its
 * style.
 */
import { useRef } from 'react';
import type { SlideTextStyle } from '../../../foundation/records/presentation';
import { Button } from '../../../foundation/widgets/Button';
import { Checkbox } from '../../../foundation/widgets/fields/Checkbox';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { ImagePlus, X } from '../../../foundation/widgets/icons';
import { slideFontFamilies } from '../../editing/slideOptions';
import { holdsAny } from '../../slides/slideTextStyle';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { BorderFields } from './BorderFields';
import { ColorField } from './ColorField';
import { ColorSetting, NumberField, OptionField, StyleGroup } from './StyleControls';
import type { ElementDefaults } from './elementStyle';
import { toHexColor } from './toHexColor';

/**
 * Numbers, though a select gives strings: `OptionField` looks up the option that matches as text
 * and passes on the option itself, so choosing "800" stores 800.
 */
const fontWeights = [300, 400, 500, 600, 700, 800, 900] as const;

type TextStyleFieldsProps = ElementDefaults & {
  copy: PresentationPropertiesCopy;
  style: SlideTextStyle;
  /**
   * Only the button for choosing a picture heeds this.
   */
  disabled: boolean;
  /**
   * Border and shadow come with a single inner field, so the owner must merge them deeply. `{
   * text_shadow: { offset_y: -4 } }` laid over an offset of 2 and a colour has to leave those two
   * in place.
   */
  onChange: (patch: Partial<SlideTextStyle>) => void;
  onChooseImage: () => void;
};

export function TextStyleFields({
  copy,
  style,
  defaultTextColor,
  defaultBackgroundColor,
  defaultBorder,
  disabled,
  onChange,
  onChooseImage,
}: TextStyleFieldsProps) {
  // This button is there with or without a picture, which makes it a fit place for the focus when
  // the remove button goes.
  const uploadButton = useRef<HTMLButtonElement>(null);
  // Either may be missing, hence the optional access below.
  const { border, text_shadow: shadow } = style;
  // Also the fallback for the colours of border and shadow, which are drawn in the text's colour
  // when they have none. With a red text and a border that only has a line style, both of those
  // fields show red.
  const textColor = style.text_color || defaultTextColor;
  // Serves twice: the disabled colour field shows it while no background is set, and unticking the
  // box stores it. A default of `rgba(15, 23, 42, 0.58)` is therefore stored as `#0f172a`, without
  // its opacity.
  const background = toHexColor(style.background_color || defaultBackgroundColor);
  function removeImage() {
    // Comes before the change, because the remove button is rendered only while there is an
    // address and would take the focus with it.
    uploadButton.current?.focus();
    // Undefined rather than an empty text, so that the setting goes away instead of staying as a
    // blank one.
    onChange({ background_image_url: undefined });
  }

  // The bounds of the number fields do not limit typing: 150 as a font size is passed on although
  // the arrows stop at 120. An unticked underline or line-through sends undefined, not false, so a
  // style with nothing switched on stays empty. The border's width is its own, else the default's,
  // else 1 once anything is set for the border; because of `??` a width of 0 counts as set and is
  // kept.
  return (
    <>
      <div className="StyleGroup-fields">
        <OptionField
          className="StyleGroup-wide"
          label={copy.fontFamily}
          inherit={copy.inherit}
          options={slideFontFamilies}
          value={style.font_family}
          onChange={(font_family) => onChange({ font_family })}
        />
        <NumberField
          label={copy.fontSize}
          min={8}
          max={120}
          placeholder={copy.inherit}
          value={style.font_size}
          onChange={(font_size) => onChange({ font_size })}
        />
        <NumberField
          label={copy.lineHeight}
          min={0.7}
          max={3}
          step={0.1}
          placeholder={copy.inherit}
          value={style.line_height}
          onChange={(line_height) => onChange({ line_height })}
        />
        <OptionField
          label={copy.fontStyle}
          inherit={copy.inherit}
          options={['normal', 'italic']}
          names={{ normal: 'Normal', italic: 'Italic' }}
          value={style.font_style}
          onChange={(font_style) => onChange({ font_style })}
        />
        <OptionField
          label={copy.fontWeight}
          inherit={copy.inherit}
          options={fontWeights}
          value={style.font_weight}
          onChange={(font_weight) => onChange({ font_weight })}
        />
        <ColorSetting
          label={copy.textColor}
          value={textColor ?? ''}
          onChange={(text_color) => onChange({ text_color })}
        >
          <IconButton
            size="small"
            icon={X}
            label={copy.inherit}
            onClick={() => onChange({ text_color: undefined })}
          />
        </ColorSetting>
        <div className="StyleGroup-checks">
          <Checkbox
            label={copy.underline}
            checked={Boolean(style.underline)}
            onChange={(isOn) => onChange({ underline: isOn || undefined })}
          />
          <Checkbox
            label={copy.lineThrough}
            checked={Boolean(style.line_through)}
            onChange={(isOn) => onChange({ line_through: isOn || undefined })}
          />
        </div>
      </div>
      <BorderFields
        copy={copy}
        border={{
          ...border,
          // As soon as anything is set for it, a border is drawn.
          width: border?.width ?? defaultBorder?.width ?? (holdsAny(border) ? 1 : undefined),
          style: border?.style || defaultBorder?.style,
        }}
        color={toHexColor(border?.color || defaultBorder?.color || textColor, '#000000')}
        onChange={(patch) => onChange({ border: patch })}
      />
      <StyleGroup label={copy.textShadow}>
        <NumberField
          label={copy.shadowOffsetX}
          min={-100}
          max={100}
          placeholder="0"
          value={shadow?.offset_x}
          onChange={(offset_x) => onChange({ text_shadow: { offset_x } })}
        />
        <NumberField
          label={copy.shadowOffsetY}
          min={-100}
          max={100}
          placeholder="0"
          value={shadow?.offset_y}
          onChange={(offset_y) => onChange({ text_shadow: { offset_y } })}
        />
        <NumberField
          label={copy.shadowBlur}
          min={0}
          max={100}
          placeholder="0"
          value={shadow?.blur_radius}
          onChange={(blur_radius) => onChange({ text_shadow: { blur_radius } })}
        />
        <ColorSetting
          label={copy.shadowColor}
          value={toHexColor(shadow?.color || textColor, '#000000')}
          onChange={(color) => onChange({ text_shadow: { color } })}
        />
      </StyleGroup>
      <StyleGroup label={copy.backgroundColor}>
        <div className="StyleGroup-row">
          {/* Ticked while there is no colour. */}
          <Checkbox
            label={defaultBackgroundColor ? copy.inherit : copy.transparent}
            checked={!style.background_color}
            onChange={(isOff) => onChange({ background_color: isOff ? undefined : background })}
          />
          <ColorField
            aria-label={copy.backgroundColor}
            value={background}
            disabled={!style.background_color}
            onChange={(background_color) => onChange({ background_color })}
          />
        </div>
      </StyleGroup>
      <StyleGroup label={copy.backgroundImage}>
        <div className="StyleGroup-row">
          <Button ref={uploadButton} icon={ImagePlus} disabled={disabled} onClick={onChooseImage}>
            {copy.uploadImage}
          </Button>
          {style.background_image_url && (
            <Button variant="ghost" onClick={removeImage}>
              {copy.removeImage}
            </Button>
          )}
        </div>
      </StyleGroup>
    </>
  );
}
