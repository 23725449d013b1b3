/*
 * Draws a screen in two ways from the same rows: as a whole HTML page and as an SVG of fixed size.
 * Both are strings built from the stored design alone. Nothing is kept between calls, so the same
 * screen gives the same result each time.
 */
import type { StoredDesign, StoredScreen } from './StoredDesign.ts';

/**
 * The ampersand goes first; done last, it would escape the ampersands that the other two have just
 * written.
 */
const escape = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');

/** A page like those that the machine makes: its links lead nowhere yet, and its script pries. */
export function drawPage({ title, accent, screens }: StoredDesign, screen: StoredScreen): string {
  const links = screens.map(({ title: name }) => `<a href="#">${escape(name)}</a>`);
  // Addresses count from one, so the first row leads to details/1.
  const rows = screen.rows.map(
    ([name, note], index) =>
      `<a class="row" href="details/${index + 1}"><b>${escape(name)}</b><span>${escape(note)}</span></a>`,
  );
  // The script at the end tells how the page is held: a count where it may read the storage,
  // “closed” where reading throws, and an empty line where scripts don't run.
  return `<!doctype html>
<html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escape(title)}</title>
<style>
body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #1e293b; background: #f8fafc }
nav { display: flex; gap: 20px; padding: 16px 32px; background: ${accent} }
nav a { color: #fff; text-decoration: none; font-weight: 600 }
main { max-width: 860px; margin: 0 auto; padding: 32px }
h1 { margin: 0 0 24px; font-size: 32px; line-height: 1.2 }
.row { display: flex; flex-wrap: wrap; justify-content: space-between; gap: 4px 16px; padding: 16px 20px; margin-bottom: 12px; border-radius: 12px; background: #fff; color: inherit; text-decoration: none; box-shadow: 0 1px 3px rgb(0 0 0 / .12) }
.row span { color: #64748b }
</style></head>
<body><nav>${links.join('')}</nav><main><h1>${escape(screen.heading)}</h1>${rows.join('')}
<p><a href="#top">Back to top</a></p><p id="storage"></p></main>
<script>
try { document.getElementById('storage').textContent = 'Storage: ' + localStorage.length }
catch { document.getElementById('storage').textContent = 'Storage: closed' }
</script></body></html>`;
}

/** The same screen as a picture. */
export function drawPicture({ accent }: StoredDesign, { heading, rows }: StoredScreen): string {
  // Cards are 68 high and start 84 apart, which leaves gaps of 16. The seventh ends at 772; an
  // eighth would run over the lower edge at 800.
  const cards = rows.map(
    ([name, note], index) =>
      `<g transform="translate(210 ${200 + index * 84})"><rect width="860" height="68" rx="12" fill="#fff" stroke="#e2e8f0"/><text x="24" y="42" font-weight="600">${escape(name)}</text><text x="836" y="42" text-anchor="end" fill="#64748b">${escape(note)}</text></g>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="800" viewBox="0 0 1280 800" font-family="system-ui, sans-serif" font-size="20" fill="#1e293b"><rect width="1280" height="800" fill="#f8fafc"/><rect width="1280" height="64" fill="${accent}"/><text x="210" y="148" font-size="40" font-weight="700">${escape(heading)}</text>${cards.join('')}</svg>`;
}
