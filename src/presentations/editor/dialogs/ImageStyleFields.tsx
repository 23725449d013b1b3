import type { SlideImageStyle } from '../../../foundation/records/presentation';
import { Checkbox } from '../../../foundation/widgets/fields/Checkbox';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { BorderFields } from './BorderFields';
import { ColorField } from './ColorField';
import { NumberField, OptionField } from './StyleControls';
import { toHexColor } from './toHexColor';

type ImageStyleFieldsProps = {
  copy: PresentationPropertiesCopy;
  style: SlideImageStyle;
  onChange: (patch: Partial<SlideImageStyle>) => void;
};

export function ImageStyleFields({ copy, style, onChange }: ImageStyleFieldsProps) {
  const background = toHexColor(style.background_color);
  return (
    <>
      <div className="StyleGroup-fields">
        <NumberField
          label={copy.imageWidth}
          min={10}
          max={100}
          placeholder="100"
          value={style.width_percent}
          onChange={(width_percent) => onChange({ width_percent })}
        />
        <NumberField
          label={copy.imageHeight}
          min={60}
          max={720}
          placeholder="240"
          value={style.height_px}
          onChange={(height_px) => onChange({ height_px })}
        />
        <OptionField
          label={copy.imageFit}
          inherit={copy.inherit}
          options={['contain', 'cover', 'fill']}
          names={{ contain: 'Contain', cover: 'Cover', fill: 'Fill' }}
          value={style.fit}
          onChange={(fit) => onChange({ fit })}
        />
        <OptionField
          label={copy.imagePosition}
          inherit={copy.inherit}
          options={['center', 'top', 'bottom', 'left', 'right']}
          value={style.position}
          onChange={(position) => onChange({ position })}
        />
        <OptionField
          label={copy.imageAlign}
          inherit={copy.inherit}
          options={['left', 'center', 'right']}
          value={style.align}
          onChange={(align) => onChange({ align })}
        />
      </div>
      <div className="StyleGroup-row">
        {/* Ticked while there is a colour, unlike the box of the texts. */}
        <Checkbox
          label={copy.backgroundColor}
          checked={Boolean(style.background_color)}
          onChange={(isOn) => onChange({ background_color: isOn ? background : undefined })}
        />
        <ColorField
          aria-label={copy.backgroundColor}
          value={background}
          disabled={!style.background_color}
          onChange={(background_color) => onChange({ background_color })}
        />
      </div>
      <BorderFields
        copy={copy}
        border={style.border ?? {}}
        color={toHexColor(style.border?.color, '#000000')}
        onChange={(border) => onChange({ border })}
      />
    </>
  );
}
