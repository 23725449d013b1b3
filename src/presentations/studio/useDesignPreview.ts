/*
 * Holds the state of a design's preview and of its archive download for one component. Opening
 * shows the picture at once and puts the loaded page in afterwards; a download goes from running
 * to done or failed. Both put a fresh object into the state before they wait, and write their
 * result only if that very object is still there, so a late answer can't overwrite a newer choice.
 */
import { useState } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Design } from '../../foundation/records/presentation';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { designScreenImageUrl, previewableDesignScreens } from './designImages';
import { loadScreenHtml, saveDesignZip } from './designFiles';
import { studioTexts } from './studio.texts';

export type DesignPreview = {
  design: Design;
  /** Empty when the design has no screen to show. */
  screenId: string;
  html: string;
  /** Stands in for the page when that can't be had. */
  imageUrl: string;
  loading: boolean;
  error: string;
};

export type DesignDownload = { design: Design; isRunning: boolean; error: string };

/** The design that is looked at, if any, and its archive. */
export function useDesignPreview(language: UiLanguage) {
  const texts = studioTexts[language];
  const [preview, setPreview] = useState<DesignPreview | null>(null);
  const [download, setDownload] = useState<DesignDownload | null>(null);

  async function openDesignPreview(design: Design, screenId?: string) {
    const screens = previewableDesignScreens(design);
    // An unknown or missing id falls back to the first finished screen. The picture is then looked
    // up by the chosen id, so that page and picture belong to the same screen.
    const screen = screens.find(({ screen_id: id }) => id === screenId) ?? screens[0];
    const chosenId = screen?.screen_id ?? '';
    const opened: DesignPreview = {
      design,
      screenId: chosenId,
      html: '',
      imageUrl: designScreenImageUrl(design, chosenId),
      loading: Boolean(screen),
      error: screen ? '' : texts.designLoadError,
    };
    setPreview(opened);
    if (!screen) return;
    const loaded = await loadScreenHtml(design.id, chosenId).then(
      (html) => ({ html, error: texts.designLoadError }),
      (failure: unknown) => ({ html: '', error: apiErrorText(failure, texts.designLoadError) }),
    );
    // Whoever has chosen another screen meanwhile, or closed the preview, keeps to that.
    setPreview((shown) => (shown === opened ? { ...opened, ...loaded, loading: false } : shown));
  }

  async function downloadDesignZip(design: Design) {
    if (previewableDesignScreens(design).length === 0) return;
    // Doubles as the mark of this run: a second download, even of the same design, puts another
    // object in its place, and the first one's outcome is then dropped.
    const started: DesignDownload = { design, isRunning: true, error: '' };
    setDownload(started);
    const error = await saveDesignZip(design).then(
      () => '',
      (failure: unknown) => apiErrorText(failure, texts.designDownloadError),
    );
    setDownload((latest) => (latest === started ? { design, isRunning: false, error } : latest));
  }

  return {
    preview,
    download,
    openDesignPreview,
    downloadDesignZip,
    // Requests under way are not cancelled. Their results find null in the state and leave it so,
    // but an archive that arrives later is still saved.
    closeDesignPreview: () => {
      setPreview(null);
      setDownload(null);
    },
  };
}
