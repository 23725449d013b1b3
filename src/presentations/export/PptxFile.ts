import JSZip from 'jszip';
import PptxGenJS from 'pptxgenjs';
import { mendPptx } from './mendPptx';
import { pptxBodyFont, pptxHeadingFont } from './pptxLook';
import { PptxPen, readableText } from './PptxPen';
import { PptxPictures } from './PptxPictures';

const pageSize = { name: 'VELMIO_WIDE', width: 13.333, height: 7.5 };
const mediaType = 'application/vnd.openxmlformats-officedocument.presentationml.presentation';

type PageOptions = { color: string; locale: string; notes?: string | null };

/** A PowerPoint file in the making. */
export class PptxFile {
  readonly #writer = new PptxGenJS();
  readonly #pictures = new PptxPictures();

  constructor(deckTitle: string) {
    const title = readableText(deckTitle);
    this.#writer.title = title;
    this.#writer.subject = title;
    this.#writer.author = 'Velmio';
    this.#writer.company = 'Velmio';
    this.#writer.theme = { headFontFace: pptxHeadingFont, bodyFontFace: pptxBodyFont };
    this.#writer.defineLayout(pageSize);
    this.#writer.layout = pageSize.name;
  }

  addPage({ color, locale, notes }: PageOptions): PptxPen {
    const page = this.#writer.addSlide();
    page.background = { color };
    const lines = (notes ?? '').split(/\r\n|[\n-\r]/).map(readableText);
    if (lines.some(Boolean)) page.addNotes(lines.join('\n'));
    return new PptxPen(page, this.#pictures, locale);
  }

  async finish(): Promise<Blob> {
    const written = await this.#writer.write({ outputType: 'arraybuffer' });
    const zip = await JSZip.loadAsync(written as ArrayBuffer); // as asked for
    await mendPptx(zip);
    await this.#pictures.moveInto(zip);
    // The format knows parts only: folders of their own are foreign to it.
    for (const { dir, name } of Object.values(zip.files)) if (dir) delete zip.files[name];
    return zip.generateAsync({
      type: 'blob',
      mimeType: mediaType,
      compression: 'DEFLATE',
      compressionOptions: { level: 1 }, // takes half the time and nearly as much off
    });
  }
}
