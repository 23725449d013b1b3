import type { ImageSource } from '../../editing/imageSource';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';

export type ImageSourceDialogProps = {
  copy: PresentationPropertiesCopy;
  error: string | null;
  disabled: boolean;
  onClose: () => void;
  /** Gives the address of the stored picture, or nothing when that failed; `error` then says why. */
  onUpload: (source: ImageSource) => Promise<string | undefined>;
  onApply: (imageUrl: string) => void;
};

export function ImageSourceDialog({ copy, onClose }: ImageSourceDialogProps) {
  return (
    <button type="button" onClick={onClose}>
      {copy.closeStyle}
    </button>
  );
}
