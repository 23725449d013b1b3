import type { PresentationPropertiesCopy } from '../presentationProperties.texts';

export type SlideHtmlEditorDialogProps = {
  title: string;
  initialText: string;
  initialHtml: string | null;
  /** Of the plain text, in UTF-16 units. */
  maxLength: number;
  required: boolean;
  copy: PresentationPropertiesCopy;
  onClose: () => void;
  onSave: (html: string | null, text: string) => void;
};

export function SlideHtmlEditorDialog({ copy, onClose }: SlideHtmlEditorDialogProps) {
  return (
    <button type="button" onClick={onClose}>
      {copy.closeStyle}
    </button>
  );
}
