import type { SlideItem } from '../../../foundation/records/presentation';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';

export type SlideItemScope = 'item' | 'title' | 'content' | 'image';

export type SlideItemListEditorProps = {
  label: string;
  description?: string;
  /** Without a frame of its own. */
  embedded?: boolean;
  /** Always records with an id, whatever the deck holds. */
  items: readonly SlideItem[];
  copy: PresentationPropertiesCopy;
  /** Place of the item whose picture is on its way, if it is one of these. */
  uploadingImageIndex: number | null;
  imageUploadError: { index: number; message: string } | null;
  /** Of an item's content, in UTF-16 units. */
  maxLength: number;
  onAdd: () => void;
  onUpdate: (index: number, patch: Partial<SlideItem>) => void;
  onRemove: (index: number) => void;
  onMove: (index: number, step: -1 | 1) => void;
  onChooseImage: (index: number) => void;
  onOpenStyle: (index: number, scope: SlideItemScope) => void;
  onOpenHtml: (index: number, field: 'title' | 'content') => void;
  onRemoveImage: (index: number) => void;
};

export function SlideItemListEditor({ label }: SlideItemListEditorProps) {
  return <section aria-label={label} />;
}
