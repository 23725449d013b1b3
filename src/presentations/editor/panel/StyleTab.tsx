import { resolveAssetUrl } from '../../../foundation/api/assetUrl';
import type { SlideDesign } from '../../../foundation/records/presentation';
import { Button } from '../../../foundation/widgets/Button';
import { Upload } from '../../../foundation/widgets/icons';
import { Spinner } from '../../../foundation/widgets/Spinner';
import type { DesignPatch } from '../../editing/deckEdits';
import { themeTile } from '../../editing/themeTile';
import { slideColors } from '../../slides/slideThemeVariables';
import { presentationThemes, slideThemePreset } from '../../slides/themes';
import { ColorField } from '../dialogs/ColorField';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';

type StyleTabProps = {
  design: SlideDesign;
  copy: PresentationPropertiesCopy;
  isUploading: boolean;
  uploadError: string | null;
  onUpdate: (patch: DesignPatch) => void;
  onApplyAll: (patch: DesignPatch) => void;
  onChooseBackground: () => void;
};

export function StyleTab({
  design,
  copy,
  isUploading,
  uploadError,
  onUpdate,
  onApplyAll,
  onChooseBackground,
}: StyleTabProps) {
  const theme = slideThemePreset(design);
  const colors = slideColors(design);
  const picture = design.backgroundImage;
  return (
    <>
      <section className="SlidePanel-part">
        <div className="SlidePanel-row">
          <h3 className="SlidePanel-title">{copy.background}</h3>
          <button
            type="button"
            className="TextLink"
            // Without a picture here this takes away those of all other slides.
            onClick={() => onApplyAll({ backgroundPreset: theme.id, backgroundImage: picture })}
          >
            {copy.applyAll}
          </button>
        </div>
        <div className="TileGrid">
          {presentationThemes.map((preset) => {
            const { name, preview } = themeTile(preset);
            return (
              <button
                key={preset.id}
                type="button"
                className="Tile"
                aria-label={name}
                aria-pressed={preset === theme}
                title={name}
                onClick={() => onUpdate({ backgroundPreset: preset.id })}
              >
                <span className="Tile-picture" style={{ background: preview }} />
              </button>
            );
          })}
        </div>
      </section>
      <section className="SlidePanel-part">
        <div className="SlidePanel-row">
          <h3 className="SlidePanel-title">{copy.backgroundImage}</h3>
          <Button size="small" icon={Upload} disabled={isUploading} onClick={onChooseBackground}>
            {copy.uploadImage}
          </Button>
        </div>
        <p className="SlidePanel-hint">{copy.backgroundImageHint}</p>
        {isUploading && (
          <output className="SlidePanel-busy">
            <Spinner /> {copy.uploadingImage}
          </output>
        )}
        {uploadError && (
          <p className="Field-error" role="alert">
            {uploadError}
          </p>
        )}
        {picture && (
          <>
            <img
              className="SlidePanel-picture"
              src={resolveAssetUrl(picture)}
              alt={copy.imagePreview}
            />
            <Button size="small" onClick={() => onUpdate({ backgroundImage: null })}>
              {copy.removeImage}
            </Button>
          </>
        )}
      </section>
      <section className="SlidePanel-part">
        <ColorRow
          label={copy.textColor}
          value={design.textColor || colors.text}
          copy={copy}
          onChange={(textColor) => onUpdate({ textColor })}
          onApplyAll={(textColor) => onApplyAll({ textColor })}
        />
        <ColorRow
          label={copy.iconColor}
          value={design.iconColor || colors.accent}
          copy={copy}
          onChange={(iconColor) => onUpdate({ iconColor })}
          onApplyAll={(iconColor) => onApplyAll({ iconColor })}
        />
      </section>
    </>
  );
}

type ColorRowProps = {
  label: string;
  value: string;
  copy: PresentationPropertiesCopy;
  onChange: (value: string) => void;
  onApplyAll: (value: string) => void;
};

const ColorRow = ({ label, value, copy, onChange, onApplyAll }: ColorRowProps) => (
  <div className="SlidePanel-row">
    <h3 className="SlidePanel-title">{label}</h3>
    <button type="button" className="TextLink" onClick={() => onApplyAll(value)}>
      {copy.applyAll}
    </button>
    <ColorField aria-label={label} value={value} onChange={onChange} />
  </div>
);
