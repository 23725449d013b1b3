import { blobToBase64 } from '../../foundation/phone/saveBlob';

type Size = { width: number; height: number };

/** Kinds of pictures that every PowerPoint shows. */
type ImageKind = 'png' | 'jpeg' | 'gif';

export type InlinedImage = Size & { kind: ImageKind };

/** Nothing on a slide is drawn with more dots than its stage has. */
const longestSide = 1920;

const inlined = /^data:image\/(png|jpeg|gif);width=(\d+);height=(\d+);base64,/;

/** A picture's size stands in its data address, since the writer doesn't look at the picture. */
export function readInlinedImage(address: string | null | undefined): InlinedImage | undefined {
  const [head, kind, width, height] = inlined.exec(address ?? '') ?? [];
  if (!address || !head) return undefined;
  return {
    kind: kind as ImageKind, // one of those in the pattern
    width: Number(width),
    height: Number(height),
  };
}

/** The note by which a camera says that its picture has to be turned. PowerPoint doesn't read it. */
const turned =
  // eslint-disable-next-line no-control-regex
  /\x12\x01\x03\x00\x01\x00\x00\x00[\x02-\x08]\x00|\x01\x12\x00\x03\x00\x00\x00\x01\x00[\x02-\x08]/;

const isTurned = async (photo: Blob): Promise<boolean> =>
  turned.test(new TextDecoder('latin1').decode(await photo.slice(0, 65_536).arrayBuffer()));

async function keptKind(blob: Blob): Promise<ImageKind | undefined> {
  const kind = /^image\/(png|jpe?g|gif)/.exec(blob.type)?.[1]?.replace('jpg', 'jpeg');
  return kind === 'jpeg' && (await isTurned(blob)) ? undefined : (kind as ImageKind | undefined);
}

async function redraw(image: HTMLImageElement, type: string): Promise<{ blob: Blob } & Size> {
  const isDrawing = type.startsWith('image/svg');
  const longest = Math.max(image.naturalWidth, image.naturalHeight);
  const scale = isDrawing ? longestSide / longest : Math.min(1, longestSide / longest);
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(image.naturalWidth * scale));
  canvas.height = Math.max(1, Math.round(image.naturalHeight * scale));
  canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height);
  const format = type === 'image/jpeg' ? type : 'image/png';
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, format, 0.9));
  if (!blob) throw new Error('The picture could not be drawn.');
  return { blob, width: canvas.width, height: canvas.height };
}

/** Only as far as its size is known: most pictures are never drawn here. */
const loadImage = (address: string): Promise<HTMLImageElement> =>
  new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('This is no picture.'));
    image.src = address;
  });

/** Turns a picture of any kind into one that PowerPoint shows. Rejects what is no picture. */
export async function inlineImage(blob: Blob): Promise<string> {
  const address = URL.createObjectURL(blob);
  try {
    const image = await loadImage(address);
    const kept = await keptKind(blob);
    const { naturalWidth: width, naturalHeight: height } = image;
    const drawn = kept ? { blob, width, height } : await redraw(image, blob.type);
    const kind = kept ?? drawn.blob.type.replace('image/', '');
    const base64 = await blobToBase64(drawn.blob);
    return `data:image/${kind};width=${drawn.width};height=${drawn.height};base64,${base64}`;
  } finally {
    URL.revokeObjectURL(address);
  }
}
