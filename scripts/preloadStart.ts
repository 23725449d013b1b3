import type { Plugin } from 'vite';

/** What the two ways to start need first; the rest follows when they run. */
const app = ['src/pages/startApp.tsx'];
const sharedDeck = [
  'src/pages/startSharedDeck.tsx',
  'src/presentations/viewer/PresentationViewer.tsx',
  'reveal.js/dist/reveal.mjs',
];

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
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
        const filesOf = (modules: string[]) => {
          const starts = modules.map((name) => {
            const chunk = chunks.find(({ moduleIds }) => moduleIds.some((id) => id.endsWith(name)));
            if (!chunk) throw new Error(`The build has no file for ${name}`);
            return chunk;
          });
          const files = starts.flatMap(({ fileName, imports }, place) =>
            place === 0 ? [fileName, ...imports] : [fileName],
          );
          return files.map((file) => `/${file}`).join(' ');
        };
        // The script itself is the same in every build: hosts allow it by its hash.
        const preload = `<script data-app="${filesOf(app)}" data-deck="${filesOf(sharedDeck)}">
      for (const href of document.currentScript.dataset[
        location.pathname.startsWith('/presentations/share/') ? 'deck' : 'app'
      ].split(' ')) {
        const link = document.createElement('link');
        document.head.append(Object.assign(link, { rel: 'modulepreload', crossOrigin: '', href }));
      }
    </script>`;
        // Before the style sheets: a script behind them waits for them.
        return html.replace('<title>', () => `${preload}\n    <title>`);
      },
    },
  };
}
