/*
 * Offers an area for dropping or picking pictures and lists the ones taken so far, each with its
 * size and a button to remove it. The pictures live in the wizard's state, not here: this
 * component reads them through `useStore` and changes them only through the wizard's add and
 * remove functions. `disabled` goes to the drop area, the pick button and the remove buttons
 * alike.
 */
import { useStore } from '../../foundation/stores/Store';
import { FileDrop } from '../../foundation/widgets/fields/FileDrop';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Image, Upload, X } from '../../foundation/widgets/icons';
import { formatFileSize } from '../../foundation/sources/documentFiles';
import { createDesignTexts } from './CreateDesignDialog.texts';
import type { DesignReviewProps } from './DesignReviewProps';
import { designReferenceImageTypes } from './DesignWizard';

/**
 * Joined with commas, the form that a file input's `accept` takes. The note "PNG, JPG, WEBP" below
 * is written by hand, so it has to be changed along with the list of types.
 */
const acceptList = designReferenceImageTypes.join(',');

/** Pictures of designs that the new ones shall resemble. */
export function ReferenceImages({ wizard, language, disabled }: DesignReviewProps) {
  const texts = createDesignTexts[language];
  // Also decides whether there is a list at all: without pictures, no empty `ul` is drawn.
  const images = useStore(wizard.state, (state) => state.referenceImages);
  // A row's key is made of name and size, 'a.png' with 2048 bytes giving 'a.png 2048', so the
  // pictures have to differ in one of the two. `addReferenceImages` is handed over as a bare
  // function and therefore has to work without `this`.
  return (
    <div className="ReferenceImages">
      <p className="Field-label">{texts.imagesLabel}</p>
      <FileDrop
        area
        multiple
        accept={acceptList}
        disabled={disabled}
        onFiles={wizard.addReferenceImages}
      >
        {(pick) => (
          <button type="button" className="ReferenceImages-pick" disabled={disabled} onClick={pick}>
            <span className="IconTile" data-size="large" data-hue="slate">
              <Upload size={20} aria-hidden />
            </span>
            <span className="ReferenceImages-lines">
              <span className="ReferenceImages-hint">{texts.uploadTitle}</span>
              <span className="ReferenceImages-note">PNG, JPG, WEBP</span>
            </span>
          </button>
        )}
      </FileDrop>
      {images.length > 0 && (
        <ul className="ReferenceImages-list">
          {images.map((image) => (
            <li key={`${image.name} ${image.size}`} className="ReferenceImages-image">
              <Image size={18} aria-hidden />
              <span className="ReferenceImages-name Truncate">{image.name}</span>
              <span className="ReferenceImages-note">{formatFileSize(image.size)}</span>
              <IconButton
                size="small"
                icon={X}
                label={`${texts.deleteTab}: ${image.name}`}
                disabled={disabled}
                onClick={() => wizard.removeReferenceImage(image)}
              />
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
