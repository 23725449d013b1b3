import type { Context } from 'hono';
import type { StoredFile } from '../records.ts';

const largestFileBytes = 25 * 1024 * 1024;

const textExtensions =
  'txt md markdown json jsonl sql csv tsv log py js jsx ts tsx html htm css xml yaml yml toml ini env'.split(
    ' ',
  );
const readableExtensions = [
  ...textExtensions,
  ...'pdf docx pptx xlsx png jpg jpeg webp tif tiff bmp'.split(' '),
];

/** In lower case; empty without a dot, or when nothing follows it. */
export const extensionOf = (name: string) => name.split('.').slice(1).pop()?.toLowerCase() ?? '';

/** The answer when one of the files can't be taken. The client is to know the readable kinds itself. */
export function fileRefusal(context: Context, files: File[]) {
  const unreadable = files.find(({ name }) => !readableExtensions.includes(extensionOf(name)));
  if (unreadable) {
    context.set('breach', `body: Unreadable kind of file: .${extensionOf(unreadable.name)}`);
    return context.json({ detail: `${unreadable.name} is of a kind that can’t be read.` }, 422);
  }
  const large = files.find(({ size }) => size > largestFileBytes);
  return large && context.json({ detail: `${large.name} is larger than 25 MB.` }, 413);
}

export async function storeFile(file: File): Promise<StoredFile> {
  const bytes = new Uint8Array(await file.arrayBuffer());
  const isText = textExtensions.includes(extensionOf(file.name));
  return {
    name: file.name,
    mime: file.type || 'application/octet-stream',
    bytes,
    text: isText ? new TextDecoder().decode(bytes) : '',
  };
}
