import type JSZip from 'jszip';
import type { InlinedImage } from './inlinedImage';

function readBytes(address: string): Uint8Array {
  const text = atob(address.slice(address.indexOf(',') + 1));
  const bytes = new Uint8Array(text.length);
  for (let place = 0; place < text.length; place += 1) bytes[place] = text.charCodeAt(place);
  return bytes;
}

/**
 * The pictures of a file, each in it once. The writer would put a copy on every page that shows it:
 * it gets a name in place of the picture, and the pictures come in when it is done.
 */
export class PptxPictures {
  readonly #names = new Map<string, string>();

  standIn(address: string, image: InlinedImage): string {
    const known = this.#names.get(address);
    const name = known ?? `picture-${this.#names.size + 1}.${image.kind}`;
    this.#names.set(address, name);
    return `data:image/${image.kind};base64,${btoa(name)}`;
  }

  async moveInto(zip: JSZip): Promise<void> {
    const names = new Map<string, string>();
    for (const file of zip.file(/^ppt\/media\/./)) {
      names.set(file.name.replace('ppt/', '../'), await file.async('string'));
      zip.remove(file.name);
    }
    for (const [address, name] of this.#names) {
      // Pictures are as small as they get.
      zip.file(`ppt/media/${name}`, readBytes(address), { compression: 'STORE' });
    }
    for (const file of zip.file(/^ppt\/slides\/_rels\//)) {
      const links = await file.async('string');
      const moved = links.replace(/\.\.\/media\/[^"]+/g, (target) => {
        const name = names.get(target);
        return name ? `../media/${name}` : target;
      });
      zip.file(file.name, moved);
    }
  }
}
