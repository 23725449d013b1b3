import { truncateToLength } from '../widgets/fields/textLength';

/** The kinds of files that a project takes as documents and attachments. */
export const documentExtensions: readonly string[] = [
  'txt md markdown json jsonl sql csv tsv log py js jsx ts tsx html htm css xml yaml yml toml ini env',
  'pdf docx pptx xlsx png jpg jpeg webp tif tiff bmp',
].flatMap((line) => line.split(' '));

/** What file pickers offer. They may bring others all the same. */
export const documentAcceptList = documentExtensions.map((extension) => `.${extension}`).join(',');

/** What follows the last dot, in lower case; empty without a dot or with nothing behind it. */
export function fileNameExtension(name: string): string {
  const dot = name.lastIndexOf('.');
  return dot < 0 ? '' : name.slice(dot + 1).toLowerCase();
}

const longestFileName = 120;

/** A title as a file name that every system takes, without an extension. */
export function sanitizeFileName(title: string | null | undefined, fallback: string): string {
  const name = (title ?? '')
    .trim()
    .replace(/[\\/:*?"<>|]+/g, '-')
    .replace(/\s+/g, '_')
    .replace(/_+/g, '_');
  return truncateToLength(name, '', longestFileName, 'utf-16') || fallback;
}

const units = [
  { name: 'KB', bytes: 1024 },
  { name: 'MB', bytes: 1024 ** 2 },
  { name: 'GB', bytes: 1024 ** 3 },
];

/** Reads alike in every language; the language is taken like in the other formatters. */
export function formatFileSize(bytes: number | null | undefined, _language?: string): string {
  if (!bytes || !Number.isFinite(bytes) || bytes < 0) return '--';
  const unit = units.findLast((candidate) => bytes >= candidate.bytes);
  return unit ? `${(bytes / unit.bytes).toFixed(1)} ${unit.name}` : `${bytes} B`;
}
