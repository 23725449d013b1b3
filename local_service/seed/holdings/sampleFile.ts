/*
 * Makes the stored file for a sample name and text, choosing the MIME type and the writer by the
 * extension, and keeps each result in a map for the life of the process. The same name and text
 * therefore give the same object, so a change to it would show wherever it is used.
 */
import type { StoredFile } from '../../records.ts';
import { drawing } from './drawing.ts';
import { pdf, spreadsheet, wordDocument } from './officeFiles.ts';

const writers: Record<
  string,
  { mime: string; write: (text: string, name: string) => Uint8Array<ArrayBuffer> }
> = {
  docx: {
    mime: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
    write: wordDocument,
  },
  xlsx: {
    mime: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    write: spreadsheet,
  },
  pdf: { mime: 'application/pdf', write: pdf },
  png: { mime: 'image/png', write: (_text, name) => drawing(name) },
  json: { mime: 'application/json', write: plain },
  csv: { mime: 'text/csv', write: plain },
};

const files = new Map<string, StoredFile>();

/** A file that opens in the program that its name promises. All worlds share it. */
export function sampleFile(name: string, text: string): StoredFile {
  const known = files.get(`${name}\n${text}`);
  if (known) return known;
  // The extension is matched as written; md, txt or a name without a dot falls back to plain text.
  const { mime, write } = writers[name.split('.').at(-1) ?? ''] ?? {
    mime: 'text/plain',
    write: plain,
  };
  const file = { name, mime, bytes: write(text, name), text };
  files.set(`${name}\n${text}`, file);
  return file;
}

function plain(text: string) {
  return new TextEncoder().encode(text);
}
