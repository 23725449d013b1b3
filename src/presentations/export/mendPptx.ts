import type JSZip from 'jszip';
import { glowName } from './PptxPen';

const nextParagraph = '</a:t></a:r></a:p><a:p><a:r><a:rPr lang="en-US" dirty="0"/><a:t>';

const masterType =
  '<Override PartName="/ppt/slideMasters/slideMaster1.xml" ContentType="application/vnd.openxmlformats-officedocument.presentationml.slideMaster+xml"/>';

const glow = new RegExp(`name="${glowName}">.*?(?=</p:spPr>)`, 'gs');

/** In the file's own unit; there is no softer one. */
const softEdge = '<a:effectLst><a:softEdge rad="1270000"/></a:effectLst>';

/** What the PowerPoint writer gets wrong, by the parts of the file that it concerns. */
const cures: { parts: RegExp; mend: (xml: string) => string }[] = [
  {
    parts: /^ppt\/slides\/slide/,
    mend: (page) =>
      page
        // It repeats a paragraph's settings before each run, and only one place is allowed.
        .replace(/(<\/a:r>|<a:br\/>)<a:pPr\b.*?<\/a:pPr>/gs, '$1')
        .replace(glow, (shape) => shape + softEdge)
        // The fonts named here have no Japanese letters; without a name the theme's own one serves.
        .replace(/<a:(?:ea|cs) typeface=[^>]*>/g, '')
        .replaceAll('descr="preencoded.png"', 'descr=""'),
  },
  {
    parts: /^ppt\/notesSlides\/notesSlide/,
    // The lines of a note would run on in one paragraph.
    mend: (notes) =>
      notes.replace(/<a:t>[^<]*\n[^<]*<\/a:t>/g, (text) => text.replace(/\r?\n/g, nextParagraph)),
  },
  {
    parts: /^ppt\/presentation\.xml$/,
    // The masters of notes stand right behind those of slides.
    mend: (deck) =>
      deck.replace(
        /(<\/p:sldMasterIdLst>)(.*?)(<p:notesMasterIdLst>.*?<\/p:notesMasterIdLst>)/s,
        '$1$3$2',
      ),
  },
  {
    parts: /^\[Content_Types\]/,
    // It counts a master for each page: too many, and none for an empty deck.
    mend: (types) =>
      types
        .replace(/<Override PartName="\/ppt\/slideMasters\/[^>]*>/g, '')
        .replace('</Types>', `${masterType}</Types>`),
  },
];

export async function mendPptx(zip: JSZip): Promise<void> {
  for (const { parts, mend } of cures) {
    for (const file of zip.file(parts)) zip.file(file.name, mend(await file.async('string')));
  }
}
