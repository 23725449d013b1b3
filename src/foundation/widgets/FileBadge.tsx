import type { Hue } from './hue';
import { File, FileSpreadsheet, FileText, Image } from './icons';
import type { Icon } from './icons';

const extensionsByHue: Partial<Record<Hue, string>> = {
  emerald: 'png jpg jpeg webp tif tiff bmp gif svg',
  orange: 'pptx ppt key',
  green: 'xlsx xls csv tsv',
  blue: 'docx doc txt md markdown log',
  violet: 'json jsonl sql py js jsx ts tsx html htm css xml yaml yml toml ini env java php',
};

const hues = new Map(
  Object.entries(extensionsByHue).flatMap(([hue, extensions]) =>
    extensions.split(' ').map((extension) => [extension, hue as Hue] as const),
  ),
);

const pictures: Partial<Record<Hue, Icon>> = {
  emerald: Image,
  green: FileSpreadsheet,
  blue: FileText,
};

type FileBadgeProps = {
  ext: string | null;
  /** A picture in place of the letters, as on phones; only PDF keeps its letters. */
  pictured?: boolean;
};

/** The kind of a file as a small tile; the file's name beside it says the same in words. */
export function FileBadge({ ext: written, pictured = false }: FileBadgeProps) {
  const ext = written ?? '';
  const extension = ext.toLowerCase();
  const hue = hues.get(extension) ?? 'slate';
  const Picture = pictures[hue] ?? File;
  const hasLetters = extension === 'pdf' || (extension !== '' && !pictured);
  return (
    <span className="FileBadge" data-hue={hue} aria-hidden>
      {hasLetters ? ext.slice(0, 4).toUpperCase() : <Picture size={18} />}
    </span>
  );
}
