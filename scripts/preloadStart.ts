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
        const preload = `<script>
      const path = location.pathname.replace(/(.)\\/+$/, '$1');
      const page = ${JSON.stringify(pageFiles)}.find(({ paths }) => paths.includes(path));
      for (const file of path.startsWith('/presentations/share/')
        ? ${JSON.stringify(deckFiles)}
        : [...${JSON.stringify(appFiles)}, ...(page ? page.files : [])]) {
        const link = document.createElement('link');
        document.head.append(
          Object.assign(link, { rel: 'modulepreload', crossOrigin: '', href: '/' + file }),
        );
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
