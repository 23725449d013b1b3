import './deckDialogs.css';
import { type FormEvent, type ReactNode, useRef, useState } from 'react';
import { resolveAssetUrl } from '../../../foundation/api/assetUrl';
import { Button } from '../../../foundation/widgets/Button';
import { DialogCard } from '../../../foundation/widgets/dialogs/DialogCard';
import { FileDrop } from '../../../foundation/widgets/fields/FileDrop';
import { FileImage } from '../../../foundation/widgets/FileImage';
import { Globe, ImagePlus, Monitor } from '../../../foundation/widgets/icons';
import { Notice } from '../../../foundation/widgets/Notice';
import { Segmented } from '../../../foundation/widgets/fields/Segmented';
import { useLastingEffect } from '../../../foundation/widgets/useLastingEffect';
import type { ImageSource } from '../../editing/imageSource';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { checkImageFile, imageFileTypes, isWebAddress } from './imageFile';

type ImageSourceDialogProps = {
  copy: PresentationPropertiesCopy;
  error: string | null;
  disabled: boolean;
  onClose: () => void;
  /** Gives the address of the stored picture, or nothing when that failed; `error` then says why. */
  onUpload: (source: ImageSource) => Promise<string | undefined>;
  onApply: (imageUrl: string) => void;
};

/** The server has fetched the picture at `sourceUrl` and keeps its copy at `imageUrl`. */
type ImageUrlPreview = { sourceUrl: string; imageUrl: string };

const addressFieldId = 'presentation-image-url';

/** Gets a picture stored on the server, from this device or from the web, and gives its address. */
export function ImageSourceDialog({
  copy,
  error,
  disabled,
  onClose,
  onUpload,
  onApply,
}: ImageSourceDialogProps) {
  const [mode, setMode] = useState<'device' | 'url'>('device');
  const [file, setFile] = useState<File | null>(null);
  const [address, setAddress] = useState('');
  const [preview, setPreview] = useState<ImageUrlPreview | null>(null);
  const [ownError, setOwnError] = useState('');
  const [isUploading, setIsUploading] = useState(false);
  const isOpen = useRef(true);
  useLastingEffect(
    () => () => {
      isOpen.current = false;
    },
    [],
  );

  const isBusy = disabled || isUploading;
  const sourceUrl = address.trim();
  const storedUrl = preview?.sourceUrl === sourceUrl ? preview.imageUrl : undefined;
  const hasSource = mode === 'device' ? file !== null : sourceUrl !== '';

  function changeMode(next: 'device' | 'url') {
    setMode(next);
    setOwnError('');
  }

  function chooseFile(chosen: File | undefined) {
    if (!chosen) return;
    const isUsable = checkImageFile(chosen);
    setFile(isUsable ? chosen : null);
    setOwnError(isUsable ? '' : copy.imageSourceInvalid);
  }

  function changeAddress(text: string) {
    setAddress(text);
    setPreview(null);
    setOwnError('');
  }

  async function upload(source: ImageSource): Promise<string | undefined> {
    setOwnError('');
    setIsUploading(true);
    try {
      return await onUpload(source);
    } catch {
      setOwnError(copy.backgroundUploadError);
    } finally {
      setIsUploading(false);
    }
  }

  async function loadPreview(event: FormEvent) {
    event.preventDefault();
    if (isBusy) return;
    if (!isWebAddress(sourceUrl)) return setOwnError(copy.imageSourceInvalid);
    const imageUrl = await upload({ sourceUrl });
    if (imageUrl) setPreview({ sourceUrl, imageUrl });
  }

  async function applyImage() {
    const source = mode === 'url' ? { sourceUrl } : file && { file };
    if (!source) return;
    const imageUrl = (mode === 'url' && storedUrl) || (await upload(source));
    // The dialog may have gone meanwhile, with its slide or its page.
    if (!imageUrl || !isOpen.current) return;
    onApply(imageUrl);
    onClose();
  }

  return (
    <DialogCard
      className="SlideDialog ImageSourceDialog"
      level="nested"
      closeOn={{ backdrop: true }}
      busy={isBusy}
      aboveKeyboard
      title={copy.imageSourceTitle}
      closeLabel={copy.closeStyle}
      onClose={onClose}
      footer={
        <>
          <Button disabled={isBusy} onClick={onClose}>
            {copy.imageSourceCancel}
          </Button>
          <Button
            variant="primary"
            icon={ImagePlus}
            busy={isBusy}
            disabled={!hasSource}
            onClick={() => void applyImage()}
          >
            {copy.imageSourceUse}
          </Button>
        </>
      }
    >
      <fieldset className="ImageSourceDialog-source" disabled={isBusy}>
        <Segmented
          label={copy.imageSourceTitle}
          value={mode}
          options={[
            { value: 'device', label: copy.imageSourceDevice, icon: Monitor },
            { value: 'url', label: copy.imageSourceUrl, icon: Globe },
          ]}
          onChange={changeMode}
        />
        {mode === 'device' ? (
          <div className="ImageSourceDialog-file">
            <FileDrop accept={imageFileTypes} onFiles={([chosen]) => chooseFile(chosen)}>
              {(pick) => <Button onClick={pick}>{copy.chooseImageFile}</Button>}
            </FileDrop>
            {file && <span className="ImageSourceDialog-name">{file.name}</span>}
            <p className="Field-hint">{copy.backgroundImageHint}</p>
          </div>
        ) : (
          <form className="Field" noValidate onSubmit={(event) => void loadPreview(event)}>
            <label className="Field-label" htmlFor={addressFieldId}>
              {copy.imageUrlLabel}
            </label>
            <span className="ImageSourceDialog-address">
              <input
                className="TextInput"
                id={addressFieldId}
                type="url"
                // oxlint-disable-next-line jsx-a11y/no-autofocus -- the choice before it asks for this field.
                autoFocus
                placeholder={copy.imageUrlPlaceholder}
                value={address}
                onChange={({ target }) => changeAddress(target.value)}
              />
              <Button type="submit" busy={isBusy} disabled={!sourceUrl}>
                {copy.loadImagePreview}
              </Button>
            </span>
            <p className="Field-hint">{copy.imageUrlHint}</p>
          </form>
        )}
      </fieldset>
      {mode === 'device' && file && (
        <ImagePreview caption={copy.imagePreview}>
          <FileImage file={file} alt={copy.imagePreview} />
        </ImagePreview>
      )}
      {mode === 'url' && storedUrl && (
        <ImagePreview caption={copy.imagePreview}>
          <img src={resolveAssetUrl(storedUrl)} alt={copy.imagePreview} />
        </ImagePreview>
      )}
      {(ownError || error) && <Notice tone="error">{ownError || error}</Notice>}
    </DialogCard>
  );
}

const ImagePreview = ({ caption, children }: { caption: string; children: ReactNode }) => (
  <figure className="ImageSourceDialog-preview">
    <figcaption className="Field-label">{caption}</figcaption>
    {children}
  </figure>
);
