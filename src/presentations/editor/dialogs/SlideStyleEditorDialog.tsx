import type { CSSProperties } from 'react';
import type { SlideItem, SlideTextStyle } from '../../../foundation/records/presentation';
import type { ImageSource } from '../../editing/imageSource';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import type { SlideItemScope } from './SlideItemListEditor';

export type SlideStyleEditorDialogProps = {
  title: string;
  /** With an item one of its scopes is edited, without one `style`. */
  item?: SlideItem;
  style?: SlideTextStyle;
  initialScope: SlideItemScope;
  previewBackgroundStyle: CSSProperties;
  defaultElementStyle?: CSSProperties;
  defaultBackgroundColor?: string;
  defaultBorder?: { width: number; style: string; color: string };
  defaultTextColor?: string;
  copy: PresentationPropertiesCopy;
  disabled: boolean;
  error: string | null;
  onClose: () => void;
  onSaveItem: (item: SlideItem) => void;
  onSaveStyle: (style: SlideTextStyle) => void;
  /** Gives the address of the stored picture, or nothing when that failed; `error` then says why. */
  onUploadBackground: (scope: SlideItemScope, source: ImageSource) => Promise<string | undefined>;
};

export function SlideStyleEditorDialog({ copy, onClose }: SlideStyleEditorDialogProps) {
  return (
    <button type="button" onClick={onClose}>
      {copy.closeStyle}
    </button>
  );
}
