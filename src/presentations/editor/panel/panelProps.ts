import type { Slide, SlideDesign } from '../../../foundation/records/presentation';
import type { DesignPatch } from '../../editing/deckEdits';
import type { ContentPatch } from '../DeckEditor';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import type { WrittenSlide } from '../writtenSlide';
import type { PanelDialog } from './PanelDialog';
import type { SlideUploads } from './useSlideUploads';

export type ContentTabProps = {
  slide: Slide;
  deckTitle: string;
  copy: PresentationPropertiesCopy;
  written: WrittenSlide | null;
  uploads: SlideUploads;
  onUpdateContent: (slideIndex: number, patch: ContentPatch) => void;
  onBeginWriting: (slide: Slide) => void;
  onEndWriting: () => void;
  onOpen: (dialog: PanelDialog) => void;
};

export type PanelDialogProps = {
  slide: Slide;
  design: SlideDesign;
  copy: PresentationPropertiesCopy;
  uploads: SlideUploads;
  onUpdateSlide: (slideIndex: number, patch: DesignPatch) => void;
  onUpdateContent: (slideIndex: number, patch: ContentPatch) => void;
  onLoseText: (text: string) => void;
  onClose: () => void;
};
