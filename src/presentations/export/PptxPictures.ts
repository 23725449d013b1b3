import type JSZip from 'jszip';
import type { InlinedImage } from './inlinedImage';

/**
 * The pictures of a file, each in it once. The writer would put a copy on every page that shows it:
 * it gets a name in place of the picture, and the pictures come in when it is done.
 */
export class PptxPictures {
  readonly #names = new Map<string, string>();
  readonly #images = new Map<string, InlinedImage>();

  standIn(address: string, image: InlinedImage): string {
    const known = this.#names.get(address);
    const name = known ?? `picture-${this.#names.size + 1}.${image.kind}`;
    this.#names.set(address, name);
    this.#images.set(name, image);
    return `data:image/${image.kind};base64,${btoa(name)}`;
  }

  async moveInto(zip: JSZip): Promise<void> {
    const names = new Map<string, string>();
    for (const file of zip.file(/^ppt\/media\/./)) {
      names.set(file.name.replace('ppt/', '../'), await file.async('string'));
      zip.remove(file.name);
    }
    for (const [name, { base64 }] of this.#images) {
      // Pictures are as small as they get.
      zip.file(`ppt/media/${name}`, base64, { base64: true, compression: 'STORE' });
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
