import type { Plugin } from 'vite';

/** What the two ways to start need first; the rest follows when they run. */
const app = 'src/pages/startApp.tsx';
const sharedDeck = [
  'src/pages/startSharedDeck.tsx',
  'src/presentations/viewer/PresentationViewer.tsx',
  'reveal.js/dist/reveal.mjs',
];

/** Where most visits begin: the page's own code comes along with the app's. */
const firstPages = {
  'src/pages/HomePage.tsx': ['/', '/dashboard', '/categories', '/projects'],
  'src/pages/ProjectPage.tsx': ['/projects/detail'],
};

/** The first text needs them. One that comes later moves what is on screen. */
const firstFonts = /\/(inter|manrope)-latin-wght-normal-[^/]+\.woff2$/;

/**
 * Lets the page ask for the code of the app, or of a shared deck, while it still reads the few lines
 * that choose between them.
 */
export function preloadStart(): Plugin {
  return {
    name: 'preload-start',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const files = Object.values(bundle);
        const chunks = files.filter((file) => file.type === 'chunk');
        const chunkOf = (module: string) => {
          const chunk = chunks.find(({ moduleIds }) => moduleIds.some((id) => id.endsWith(module)));
          if (!chunk) throw new Error(`The build has no file for ${module}`);
          return chunk;
        };
        const withImports = (module: string) => {
          const { fileName, imports } = chunkOf(module);
          return [fileName, ...imports];
        };

        const appFiles = withImports(app);
        const pageFiles = Object.entries(firstPages).map(([module, paths]) => ({
          paths,
          files: withImports(module).filter((file) => !appFiles.includes(file)),
        }));
        const [deckStart = '', ...deckParts] = sharedDeck;
        const deckFiles = [
          ...withImports(deckStart),
          ...deckParts.map((module) => chunkOf(module).fileName),
        ];
        const start = JSON.stringify({ app: appFiles, pages: pageFiles, deck: deckFiles });
        // The script itself is the same in every build: hosts allow it by its hash.
        const preload = `<script data-start='${start}'>
      {
        const { app, pages, deck } = JSON.parse(document.currentScript.dataset.start);
        const path = location.pathname.replace(/(.)\\/+$/, '$1');
        const page = pages.find(({ paths }) => paths.includes(path));
        const isDeck = path.startsWith('/presentations/share/');
        for (const file of isDeck ? deck : [...app, ...(page ? page.files : [])]) {
          const link = document.createElement('link');
          document.head.append(
            Object.assign(link, { rel: 'modulepreload', crossOrigin: '', href: '/' + file }),
          );
        }
      }
    </script>`;
        const fonts = files
          .filter(({ fileName }) => firstFonts.test(`/${fileName}`))
          .map(
            ({ fileName }) =>
              `<link rel="preload" as="font" type="font/woff2" crossorigin href="/${fileName}" />`,
          );
        // Before the style sheets: a script behind them waits for them.
        return html.replace('<title>', () => [preload, ...fonts, '<title>'].join('\n    '));
      },
    },
  };
}
