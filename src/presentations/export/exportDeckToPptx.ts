import { utcDayStamp } from '../../foundation/format/utcDayStamp';
import { uiLocale } from '../../foundation/ui_language/uiLanguage';
import { saveBlob } from '../../foundation/phone/saveBlob';
import type { DesignConfig, PresentationBundle } from '../../foundation/records/presentation';
import { sanitizeFileName } from '../../foundation/sources/documentFiles';
import { planSlide } from '../slides/planSlide';
import { slideLanguage } from '../slides/slideLabels';
import { slideColors } from '../slides/slideThemeVariables';
import { slideDesignFor } from '../slides/themes';
import { drawPptxSlide } from './drawPptxSlide';
import { inlineDeckImages, inlineDesignImages, type PptxImageCache } from './inlineDeckImages';
import { PptxFile } from './PptxFile';
import { resolvePptxTheme } from './resolvePptxTheme';

/** The deck's name and today's date, as everybody reads it. */
export function deckFileName(title: string | null | undefined, now = new Date()): string {
  return `${sanitizeFileName(title, 'project-presentation')}_${utcDayStamp(now)}.pptx`;
}

const longestWorkMs = 30;

/** Lets the page answer its user whenever the work has taken a while. */
function takeBreaks(): () => Promise<void> {
  let begin = performance.now();
  return async () => {
    if (performance.now() - begin < longestWorkMs) return;
    await new Promise((resolve) => setTimeout(resolve));
    begin = performance.now();
  };
}

/** The deck as a PowerPoint file. Pictures that can't be had are left out. */
export async function writeDeck(
  bundle: PresentationBundle,
  design: DesignConfig | null | undefined,
): Promise<Blob> {
  const pptxImageCache: PptxImageCache = new Map();
  const [deck, designs] = await Promise.all([
    inlineDeckImages(bundle, pptxImageCache),
    inlineDesignImages(design, pptxImageCache),
  ]);
  const title = bundle.title ?? '';
  const file = new PptxFile(title);
  const slides = deck.slides.toSorted((one, other) => (one.index || 0) - (other.index || 0));
  const takeBreak = takeBreaks();
  for (const slide of slides) {
    await takeBreak();
    const slideDesign = slideDesignFor(designs, slide.index);
    // Over a picture, light themes take the colours of a dark one.
    const backgroundPreset = slideColors(slideDesign).id;
    const palette = resolvePptxTheme({ ...slideDesign, backgroundPreset });
    const pen = file.addPage({
      color: palette.bg,
      locale: uiLocale(slideLanguage(slide)),
      notes: slide.notes,
    });
    const plan = planSlide(slide, title);
    drawPptxSlide({ pen, slide, plan, palette }, slideDesign, slides.length);
  }
  return file.finish();
}

/** Saves the deck as a PowerPoint file. Rejects when that can't be written. */
export async function exportDeckToPptx(
  bundle: PresentationBundle,
  design?: DesignConfig | null,
  fileName = deckFileName(bundle.title),
): Promise<void> {
  await saveBlob(await writeDeck(bundle, design), fileName);
}
