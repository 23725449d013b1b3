import { useState } from 'react';
import { detailText } from '../../../foundation/api/failures';
import type { ImageSource } from '../../editing/imageSource';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import type { ItemTarget, SlideTextField } from './PanelDialog';
import { uploadSlideImage } from './slideUploads';

type ItemImageKind = 'content' | 'item_background' | 'title_background' | 'content_background';

/** Each kind of upload goes on by itself, one at a time. */
type Running = { background: boolean; element: boolean; item: ItemTarget | null };

type Errors = {
  background: string | null;
  /** Of the open style dialog. */
  style: string | null;
  item: (ItemTarget & { message: string }) | null;
};

const noErrors: Errors = { background: null, style: null, item: null };

/** Pictures for the slides of a deck. What an upload gives is the address; without one it has failed. */
export function useSlideUploads(deckId: string, copy: PresentationPropertiesCopy) {
  const [running, setRunning] = useState<Running>({
    background: false,
    element: false,
    item: null,
  });
  const [errors, setErrors] = useState(noErrors);
  const mark = (now: Partial<Running>) => setRunning((before) => ({ ...before, ...now }));
  const report = (now: Partial<Errors>) => setErrors((before) => ({ ...before, ...now }));

  async function uploadBackground(slideIndex: number, source: ImageSource) {
    if (running.background) return undefined;
    mark({ background: true });
    report({ background: null });
    try {
      return await uploadSlideImage(deckId, slideIndex, 'background', source);
    } catch (failure) {
      report({ background: detailText(failure, copy.backgroundUploadError) });
      return undefined;
    } finally {
      mark({ background: false });
    }
  }

  async function uploadElementBackground(
    slideIndex: number,
    element: SlideTextField,
    source: ImageSource,
  ) {
    if (running.element) return undefined;
    mark({ element: true });
    report({ style: null });
    try {
      return await uploadSlideImage(deckId, slideIndex, `elements/${element}/background`, source);
    } catch (failure) {
      report({ style: detailText(failure, copy.backgroundUploadError) });
      return undefined;
    } finally {
      mark({ element: false });
    }
  }

  async function uploadItemImage(
    slideIndex: number,
    { group, itemId, place }: ItemTarget & { place: number },
    kind: ItemImageKind,
    source: ImageSource,
  ) {
    if (running.item) return undefined;
    mark({ item: { group, itemId } });
    report({ item: null, style: null });
    try {
      const path = `items/${group}/${place}/images/${kind}`;
      return await uploadSlideImage(deckId, slideIndex, path, source);
    } catch (failure) {
      const message = detailText(failure, copy.itemImageUploadError);
      report(kind === 'content' ? { item: { group, itemId, message } } : { style: message });
      return undefined;
    } finally {
      mark({ item: null });
    }
  }

  return {
    running,
    errors,
    clearError: (kind: keyof Errors) => report({ [kind]: null }),
    uploadBackground,
    uploadElementBackground,
    uploadItemImage,
  };
}

export type SlideUploads = ReturnType<typeof useSlideUploads>;
