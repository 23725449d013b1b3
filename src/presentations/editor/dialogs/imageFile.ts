import { fileNameExtension } from '../../../foundation/sources/documentFiles';

const largestBytes = 10 * 1024 * 1024;
const types = ['image/png', 'image/jpeg', 'image/webp', 'image/gif'];
const extensions = ['png', 'jpg', 'jpeg', 'webp', 'gif'];

export const imageFileTypes = types.join(',');

/** Whether the server will store the file. Its name counts only where the system gives no type. */
export function checkImageFile({
  name,
  size,
  type,
}: Pick<File, 'name' | 'size' | 'type'>): boolean {
  return (
    size <= largestBytes &&
    (type ? types.includes(type) : extensions.includes(fileNameExtension(name)))
  );
}

/** Whether the text is an address that the server can fetch a picture from. */
export function isWebAddress(text: string): boolean {
  try {
    return ['http:', 'https:'].includes(new URL(text).protocol);
  } catch {
    return false;
  }
}
