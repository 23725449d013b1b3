import { defaultFontFamily } from '../text/fontFamilies';
import { fitSvg } from './fitSvg';

/** Fetched with the first diagram: the renderer outweighs all the rest of the app. */
async function startRenderer() {
  const { default: mermaid } = await import('mermaid');
  mermaid.initialize({
    startOnLoad: false,
    // The text of a diagram can bring in no script, no click action and no markup of its own. Merely
    // "strict" fetches pictures from other servers, whose addresses could carry away what was said.
    securityLevel: 'stricter',
    theme: 'base',
    themeVariables: {
      fontFamily: defaultFontFamily,
      primaryColor: '#eff6ff',
      primaryTextColor: '#0f172a',
      primaryBorderColor: '#bfdbfe',
      lineColor: '#64748b',
      secondaryColor: '#f8fafc',
      tertiaryColor: '#ffffff',
    },
  });
  return mermaid;
}

let renderer: ReturnType<typeof startRenderer> | undefined;

function loadRenderer() {
  renderer ??= startRenderer().catch((error: unknown) => {
    // The next diagram tries again.
    renderer = undefined;
    throw error;
  });
  return renderer;
}

function hashText(text: string): string {
  let hash = 0;
  for (let index = 0; index < text.length; index++) {
    hash = (Math.imul(31, hash) + text.charCodeAt(index)) >>> 0;
  }
  return hash.toString(16);
}

/**
 * The renderer leaves nodes their links within the app: a text that others wrote must not lead the
 * reader away. An attribute may hold a ">".
 */
const withoutLinks = (svg: string): string => svg.replace(/<\/?a(?:\s+[\w:-]+="[^"]*")*\s*>/g, '');

/** The SVG of a diagram text; fails when the text is no diagram. */
export async function drawDiagram(text: string): Promise<string> {
  const mermaid = await loadRenderer();
  const { svg } = await mermaid.render(`diagram-${hashText(text)}-${Date.now()}`, text);
  return fitSvg(withoutLinks(svg));
}
