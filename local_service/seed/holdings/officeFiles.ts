/*
 * Builds small Word, Excel and PDF files from plain text, without a document library. wordDocument
 * and spreadsheet turn each non-empty line into XML, and officeFile wraps it with the content
 * types and relationships that an Open XML package needs before zip packs it. pdf writes its
 * objects by hand and records their positions as it goes.
 */
import { zip } from './zip.ts';

const declaration = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
const office = 'http://schemas.openxmlformats.org';
const relationships = `${office}/officeDocument/2006/relationships`;

/**
 * The ampersand goes first, or those that the later replacements bring in would be escaped a
 * second time.
 */
const escapeXml = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

const linesOf = (text: string) => text.split('\n').filter(Boolean).map(escapeXml);

export function wordDocument(text: string) {
  const paragraphs = linesOf(text).map((line) => `<w:p><w:r><w:t>${line}</w:t></w:r></w:p>`);
  return officeFile('word/document.xml', 'wordprocessingml.document', {
    'word/document.xml': `<w:document xmlns:w="${office}/wordprocessingml/2006/main"><w:body>${paragraphs.join('')}</w:body></w:document>`,
  });
}

/** One row a line, with commas between the cells. */
export function spreadsheet(text: string) {
  // Cells are split after escaping, which works because no escape sequence contains a comma. There
  // is no quoting, so a comma can't be part of a cell.
  const rows = linesOf(text).map((line) => {
    const cells = line.split(',').map((cell) => `<c t="inlineStr"><is><t>${cell}</t></is></c>`);
    return `<row>${cells.join('')}</row>`;
  });
  const sheets = `${office}/spreadsheetml/2006/main`;
  return officeFile('xl/workbook.xml', 'spreadsheetml.sheet', {
    'xl/workbook.xml': `<workbook xmlns="${sheets}" xmlns:r="${relationships}"><sheets><sheet name="1" sheetId="1" r:id="r1"/></sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': relation('worksheet', 'worksheets/sheet1.xml'),
    'xl/worksheets/sheet1.xml': `<worksheet xmlns="${sheets}"><sheetData>${rows.join('')}</sheetData></worksheet>`,
  });
}

/**
 * The id is r1 each time, and the workbook's r:id refers to it. The target is relative to the
 * folder of the part it belongs to, so the sheet's target has no xl/ in front.
 */
const relation = (type: string, target: string) =>
  `<Relationships xmlns="${office}/package/2006/relationships"><Relationship Id="r1" Type="${relationships}/${type}" Target="${target}"/></Relationships>`;

function officeFile(main: string, type: string, parts: Record<string, string>) {
  const kind = `application/vnd.openxmlformats-officedocument.${type}.main+xml`;
  const sheet =
    'xl/worksheets/sheet1.xml' in parts
      ? '<Override PartName="/xl/worksheets/sheet1.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.worksheet+xml"/>'
      : '';
  // The sheet needs an entry of its own here, because the default for xml names no specific type.
  const files = {
    '[Content_Types].xml': `<Types xmlns="${office}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Default Extension="xml" ContentType="application/xml"/><Override PartName="/${main}" ContentType="${kind}"/>${sheet}</Types>`,
    '_rels/.rels': relation('officeDocument', main),
    ...parts,
  };
  return zip(
    Object.fromEntries(Object.entries(files).map(([path, xml]) => [path, declaration + xml])),
  );
}

/** One page of plain text; the built-in font knows western letters only. */
export function pdf(text: string) {
  // A bare bracket or backslash would be read as PDF string syntax, so each gets a backslash in
  // front.
  const lines = text.split('\n').map((line) => `(${line.replace(/[\\()]/g, '\\$&')}) Tj T*`);
  // Lines are neither wrapped nor carried to a second page: going down from 780 in steps of 16,
  // the 49th stands at 12 and the next falls below the page.
  const page = `BT /F1 10 Tf 16 TL 56 780 Td ${lines.join(' ')} ET`;
  // Position is identity here: references such as 4 0 R count on this order, starting from 1.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${page.length} >>\nstream\n${page}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let file = '%PDF-1.4\n';
  // The position is taken before the object is added. The first is 9, the length of the header
  // line, and the second is 9 + 49 = 58. String length equals byte length because latin1 writes
  // one byte per character; another encoding could shift the table.
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const start = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return Uint8Array.from(Buffer.from(file, 'latin1'));
}
