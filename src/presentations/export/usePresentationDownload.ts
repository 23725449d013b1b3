/*
 * Exports one deck to a PowerPoint file and keeps two states for the component that uses the hook:
 * the id of the item being exported and the last failure. The deck code is imported when a
 * download starts and not along with this module. Errors end in the failure state, so a caller
 * can't learn from the promise whether the export worked.
 */
import { useState } from 'react';
import { detailText } from '../../foundation/api/failures';
import type {
  DesignConfig,
  PresentationBundle,
  PresentationItem,
} from '../../foundation/records/presentation';
import { loadDeck } from '../decks/deckRequests';

async function loadPptxExport() {
  const { loadDeckTools } = await import('../decks/deckCode');
  return (await loadDeckTools()).loadPptxExport();
}

async function savePptx(
  item: PresentationItem,
  bundle?: PresentationBundle,
  design?: DesignConfig,
): Promise<void> {
  // The deck and the export code load side by side. A bundle that is passed in is used as it is
  // and spares the request.
  const [deck, { deckFileName, exportDeckToPptx }] = await Promise.all([
    bundle ?? loadDeck(item.id),
    loadPptxExport(),
  ]);
  const fileName = deckFileName(item.title || deck.title);
  await exportDeckToPptx(deck, design ?? deck.design_config, fileName);
}

/** Decks as PowerPoint files, one at a time. */
export function usePresentationDownload(loadError: string) {
  const [downloadingId, setDownloadingId] = useState<string | null>(null);
  const [failure, setFailure] = useState<{ item: PresentationItem; text: string } | null>(null);

  /** Takes the deck as it is stored, or as it stands in the editor. */
  async function downloadPresentationPptx(
    item: PresentationItem,
    bundle?: PresentationBundle,
    design?: DesignConfig,
  ): Promise<void> {
    setFailure(null);
    setDownloadingId(item.id);
    try {
      await savePptx(item, bundle, design);
    } catch (error) {
      console.error('Failed to export presentation PPTX', error);
      setFailure({ item, text: detailText(error, loadError) });
    } finally {
      // Runs after success and failure alike, so the busy mark can't stick.
      setDownloadingId(null);
    }
  }

  return {
    downloadPresentationPptx,
    downloadingId,
    failure,
    dismissFailure: () => setFailure(null),
  };
}

export type PresentationDownload = ReturnType<typeof usePresentationDownload>;
