import { phonePlatform } from './platform';
import { loadPlugin } from './plugins';

/** Some browsers begin to read the file only after the click has been dealt with. */
const addressKeptMs = 60_000;

export function downloadBlob(blob: Blob, name: string): void {
  const address = URL.createObjectURL(blob);
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(address), addressKeptMs);
}

export function blobToBase64(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => {
      const address = typeof reader.result === 'string' ? reader.result : '';
      resolve(address.slice(address.indexOf(',') + 1));
    };
    reader.onerror = () => reject(reader.error ?? new Error('The file could not be read.'));
    reader.readAsDataURL(blob);
  });
}

/** The share sheet gives no code, only this sentence, when the user closes it. */
export const isShareCancelled = (error: unknown) =>
  error instanceof Error && /cancel/i.test(error.message);

async function share(blob: Blob, name: string): Promise<void> {
  const [{ Filesystem, Directory }, { Share }, data] = await Promise.all([
    loadPlugin('Filesystem'),
    loadPlugin('Share'),
    blobToBase64(blob),
  ]);
  const { uri } = await Filesystem.writeFile({
    // The name may come from anybody: it must not lead out of the folder.
    path: name.replace(/[\\/]/g, '_'),
    data,
    directory: Directory.Cache,
  });
  await Share.share({ files: [uri] }).catch((error: unknown) => {
    if (!isShareCancelled(error)) throw error;
  });
}

/**
 * Gives a file to the user: as a download in browsers, through the share sheet on phones, whose web
 * view ignores downloads. Rejects when the phone could not store or share it.
 */
export async function saveBlob(blob: Blob, name: string): Promise<void> {
  if (phonePlatform()) await share(blob, name);
  else downloadBlob(blob, name);
}
