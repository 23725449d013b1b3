/*
 * Gets a recording out of the app by the first way that works here. On a phone the file is written
 * to the cache, shared by its URI and then removed; in a browser it goes to the share dialog if
 * that takes the file, and otherwise becomes a download. The steps come in as an
 * `OfflineShareTarget`, so the order of choice stays apart from the platform calls.
 */
import { loadPlugin } from '../../foundation/phone/plugins';
import { phonePlatform } from '../../foundation/phone/platform';
import { blobToBase64, downloadBlob, isShareCancelled } from '../../foundation/phone/saveBlob';

export type OfflineShareOutcome = 'native-share' | 'web-share' | 'browser-download';

/** The ways in which a file can leave the app. */
export type OfflineShareTarget = {
  native: boolean;
  writeNativeFile: (file: File) => Promise<{ uri: string; path: string }>;
  shareNativeFile: (uri: string, file: File) => Promise<unknown>;
  removeNativeFile: (path: string) => Promise<unknown>;
  canShareWebFile?: (file: File) => boolean;
  shareWebFile: (file: File) => Promise<void>;
  downloadWebFile: (file: File) => void;
};

const standardShareTarget = (): OfflineShareTarget => ({
  native: phonePlatform() !== null,
  async writeNativeFile(file) {
    const { Filesystem, Directory } = await loadPlugin('Filesystem');
    // Characters that would split the path or that some file systems refuse become dashes: `a/b:
    // c.webm` is written as `a-b- c.webm`. The share title keeps the original name.
    const path = `offline-recordings/${file.name.replace(/[\\/:*?"<>|]/g, '-')}`;
    const { uri } = await Filesystem.writeFile({
      path,
      data: await blobToBase64(file),
      directory: Directory.Cache,
      recursive: true,
    });
    return { uri, path };
  },
  async shareNativeFile(uri, { name }) {
    const { Share } = await loadPlugin('Share');
    await Share.share({ title: name, dialogTitle: name, files: [uri] });
  },
  async removeNativeFile(path) {
    const { Filesystem, Directory } = await loadPlugin('Filesystem');
    await Filesystem.deleteFile({ path, directory: Directory.Cache });
  },
  // `canShare` is missing in some browsers.
  canShareWebFile: (file) => navigator.canShare?.({ files: [file] }) ?? false,
  shareWebFile: (file) => navigator.share({ title: file.name, files: [file] }),
  downloadWebFile: (file) => downloadBlob(file, file.name),
});

/** Hands a recording to another app, or to the user as a download where that can't be. */
export async function shareOfflineRecordingFile(
  file: File,
  target: OfflineShareTarget = standardShareTarget(),
): Promise<OfflineShareOutcome> {
  if (target.native) {
    // Stands before the `try`: if writing fails there is no path to remove, and the error goes to
    // the caller.
    const { uri, path } = await target.writeNativeFile(file);
    try {
      // Closing the share dialog is no failure, so it still ends as `native-share`; other errors
      // are passed on after the file is removed.
      await target.shareNativeFile(uri, file).catch((error: unknown) => {
        if (!isShareCancelled(error)) throw error;
      });
    } finally {
      // The phone would empty its cache by itself, but only later.
      await target.removeNativeFile(path).catch(() => undefined);
    }
    return 'native-share';
  }
  if (target.canShareWebFile?.(file)) {
    // A rejection goes to the caller; no download follows it.
    await target.shareWebFile(file);
    return 'web-share';
  }
  target.downloadWebFile(file);
  return 'browser-download';
}
