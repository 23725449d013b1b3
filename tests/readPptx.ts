import { readFile } from 'node:fs/promises';
import type { Download, Page } from '@playwright/test';
import JSZip from 'jszip';

/** What a PowerPoint file holds, and what is wrong with it. The page only lends its XML parser. */
export async function readPptx(page: Page, download: Download) {
  const zip = await JSZip.loadAsync(await readFile(await download.path()));
  const files = Object.values(zip.files);
  const parts = await Promise.all(
    files.map(async (file) => ({
      name: file.name,
      isXml: /\.(?:xml|rels)$/.test(file.name),
      content: await file.async(/\.(?:xml|rels)$/.test(file.name) ? 'string' : 'base64'),
    })),
  );

  return page.evaluate(async (all) => {
    const faults = all
      .filter(({ name }) => name.endsWith('/'))
      .map(({ name }) => `${name} is a folder`);
    const documents = new Map(
      all
        .filter(({ isXml }) => isXml)
        .map(({ name, content }) => [
          name,
          new DOMParser().parseFromString(content, 'application/xml'),
        ]),
    );
    for (const [name, xml] of documents) {
      if (xml.querySelector('parsererror')) faults.push(`${name} can't be read`);
      for (const settings of xml.querySelectorAll('p > pPr')) {
        if (settings.previousElementSibling) faults.push(`${name} has settings behind a text`);
      }
    }

    for (const [name, links] of documents) {
      if (!name.endsWith('.rels')) continue;
      const folder = new URL(name.replace(/_rels\/[^/]*$/, ''), 'file:///');
      const known = new Set<string>();
      for (const link of links.querySelectorAll('Relationship')) {
        const target = new URL(link.getAttribute('Target') ?? '', folder).pathname.slice(1);
        if (!all.some((part) => part.name === target)) faults.push(`${name} misses ${target}`);
        known.add(link.getAttribute('Id') ?? '');
      }
      const owner = documents.get(name.replace('_rels/', '').replace(/\.rels$/, ''));
      for (const element of owner?.querySelectorAll('*') ?? []) {
        for (const { name: field, value } of element.attributes) {
          if (field.startsWith('r:') && !known.has(value)) faults.push(`${name} lacks ${value}`);
        }
      }
    }

    // As the format wants them; a file may leave some out.
    const order = ['sldMasterIdLst', 'notesMasterIdLst', 'sldIdLst', 'sldSz', 'notesSz'];
    const deckParts = documents.get('ppt/presentation.xml')?.documentElement.children ?? [];
    const places = Array.from(deckParts, ({ localName }) => order.indexOf(localName));
    const known = places.filter((place) => place >= 0);
    if (known.some((place, position) => place < (known[position - 1] ?? 0))) {
      faults.push('the parts of the deck stand in another order');
    }

    const number = (element: Element | null, name: string) =>
      Number(element?.getAttribute(name) ?? 0);

    /** How much wider than it should be a picture is drawn; 1 is right. */
    async function stretchOf(picture: Element, links: Document | undefined) {
      const id = picture.querySelector('blip')?.getAttribute('r:embed');
      const target = links?.querySelector(`Relationship[Id="${id}"]`)?.getAttribute('Target');
      const file = all.find(({ name }) => name === target?.replace('..', 'ppt'));
      const image = new Image();
      image.src = `data:image/png;base64,${file?.content}`;
      await image.decode();
      const crop = picture.querySelector('srcRect');
      const width = image.width * (1 - (number(crop, 'l') + number(crop, 'r')) / 100_000);
      const height = image.height * (1 - (number(crop, 't') + number(crop, 'b')) / 100_000);
      const drawn = picture.querySelector('xfrm > ext');
      return number(drawn, 'cx') / number(drawn, 'cy') / (width / height);
    }

    const linesOf = (xml: Document | undefined) =>
      Array.from(xml?.querySelectorAll('txBody > p') ?? [], (line) =>
        Array.from(line.querySelectorAll('r > t'), ({ textContent }) => textContent).join(''),
      ).filter(Boolean);

    const pages = [];
    for (let place = 1; documents.has(`ppt/slides/slide${place}.xml`); place += 1) {
      const xml = documents.get(`ppt/slides/slide${place}.xml`);
      const links = documents.get(`ppt/slides/_rels/slide${place}.xml.rels`);
      const pictures = [...(xml?.querySelectorAll('pic') ?? [])];
      pages.push({
        lines: linesOf(xml),
        notes: linesOf(documents.get(`ppt/notesSlides/notesSlide${place}.xml`)),
        stretches: await Promise.all(pictures.map((picture) => stretchOf(picture, links))),
      });
    }
    return { faults, pages };
  }, parts);
}
