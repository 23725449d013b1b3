import { classNames } from './classNames';
import type { Hue } from './hue';
import { File } from './icons';

const extensionsByHue: Partial<Record<Hue, string>> = {
  emerald: 'png jpg jpeg webp tif tiff bmp gif svg',
  orange: 'pptx ppt',
  green: 'xlsx xls csv tsv',
  blue: 'docx doc txt md markdown log',
  violet: 'json jsonl sql py js jsx ts tsx html htm css xml yaml yml toml ini env',
};

const hues = new Map(
  Object.entries(extensionsByHue).flatMap(([hue, extensions]) =>
    extensions.split(' ').map((extension) => [extension, hue] as const),
  ),
);

/** The kind of a file as a small tile; the file's name beside it says the same in words. */
export function FileBadge({ ext, className }: { ext: string; className?: string }) {
  const isShort = ext !== '' && ext.length <= 4;
  return (
    <span
      className={classNames('FileBadge', className)}
      data-hue={hues.get(ext.toLowerCase()) ?? 'slate'}
      aria-hidden
    >
      {isShort ? ext.toUpperCase() : <File size={18} />}
    </span>
  );
}
