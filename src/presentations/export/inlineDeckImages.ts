import { resolveAssetUrl } from '../../foundation/api/assetUrl';
import { slowLimits } from '../../foundation/api/timeLimits';
import { apiBaseUrl } from '../../foundation/config';
import { isRecord } from '../../foundation/isRecord';
import type {
  DesignConfig,
  PresentationBundle,
  Slide,
  SlideDesign,
  SlideEntry,
  SlideItem,
  SlideTextStyle,
} from '../../foundation/records/presentation';
import { inlineImage } from './inlinedImage';

/** Lives as long as one export, in which each picture is fetched once. */
export type PptxImageCache = Map<string, Promise<string | undefined>>;

async function fetchImage(address: string): Promise<string | undefined> {
  try {
    const url = new URL(resolveAssetUrl(address), location.href);
    // The backend knows the browser by its cookies and gets no token. Hosts that let any page have their
    // pictures refuse a request with cookies.
    const isOfBackend = url.origin === new URL(apiBaseUrl, location.href).origin;
    const response = await fetch(url, {
      credentials: isOfBackend ? 'include' : 'omit',
      signal: AbortSignal.timeout(slowLimits.timeout),
    });
    const blob = response.ok ? await response.blob() : null;
    return blob?.type.startsWith('image/') ? await inlineImage(blob) : undefined;
  } catch {
    return undefined; // The deck goes without it.
  }
}

/** The picture as a data address, or nothing when it can't be had. */
export function inlineImageAsDataUrl(
  url: string | null | undefined,
  cache: PptxImageCache,
): Promise<string | undefined> {
  const address = typeof url === 'string' ? url.trim() : '';
  if (!address) return Promise.resolve(undefined);
  const known = cache.get(address);
  if (known) return known;
  const image = fetchImage(address);
  cache.set(address, image);
  return image;
}

export const inlineStyleImage = async (
  style: SlideTextStyle | undefined,
  cache: PptxImageCache,
): Promise<SlideTextStyle | undefined> =>
  style && {
    ...style,
    background_image_url: await inlineImageAsDataUrl(style.background_image_url, cache),
  };

export async function inlineItemImages(
  entry: SlideEntry,
  cache: PptxImageCache,
): Promise<SlideEntry> {
  if (!isRecord(entry)) return entry;
  const item: Partial<SlideItem> = entry;
  const [url, style, titleStyle, contentStyle] = await Promise.all([
    inlineImageAsDataUrl(item.image?.url, cache),
    inlineStyleImage(item.style, cache),
    inlineStyleImage(item.title_style, cache),
    inlineStyleImage(item.content_style, cache),
  ]);
  return {
    ...item,
    image: url ? { ...item.image, url } : null,
    style,
    title_style: titleStyle,
    content_style: contentStyle,
  };
}

async function inlineSlideImages(slide: Slide, cache: PptxImageCache): Promise<Slide> {
  const inlineItems = (entries: SlideEntry[] | null | undefined) =>
    Promise.all((entries ?? []).map((entry) => inlineItemImages(entry, cache)));
  const [type, title, subtitle, visualTitle, bullets, visualItems] = await Promise.all([
    inlineStyleImage(slide.type_style, cache),
    inlineStyleImage(slide.title_style, cache),
    inlineStyleImage(slide.subtitle_style, cache),
    inlineStyleImage(slide.visual_title_style, cache),
    inlineItems(slide.bullets),
    inlineItems(slide.visual_items),
  ]);
  return {
    ...slide,
    type_style: type,
    title_style: title,
    subtitle_style: subtitle,
    visual_title_style: visualTitle,
    bullets,
    visual_items: visualItems,
  };
}

/** The deck with its pictures inside. Those that can't be had are gone from it. */
export const inlineDeckImages = async (
  bundle: PresentationBundle,
  cache: PptxImageCache,
): Promise<PresentationBundle> => ({
  ...bundle,
  slides: await Promise.all((bundle.slides ?? []).map((slide) => inlineSlideImages(slide, cache))),
});

/** The same for the pictures behind the slides. */
export async function inlineDesignImages(
  design: DesignConfig | null | undefined,
  cache: PptxImageCache,
): Promise<DesignConfig | undefined> {
  if (!design) return undefined;
  const entries = Object.entries(design.slides ?? {}).filter(([key]) => Number.isFinite(+key));
  const inlined = entries.map(async ([key, entry]): Promise<[string, SlideDesign]> => {
    const backgroundImage = await inlineImageAsDataUrl(entry.backgroundImage, cache);
    return [String(+key), { ...entry, backgroundImage }];
  });
  return { ...design, slides: Object.fromEntries(await Promise.all(inlined)) };
}
