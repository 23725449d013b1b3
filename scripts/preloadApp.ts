import type { Plugin } from 'vite';

const appStart = 'src/pages/startApp.tsx';

/**
 * Lets the page ask for the app's code while it still reads the few lines that choose between the app
 * and a shared deck.
 */
export function preloadApp(): Plugin {
  return {
    name: 'preload-app',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const app = Object.values(bundle).find(
          (file) => file.type === 'chunk' && file.facadeModuleId?.endsWith(appStart),
        );
        if (app?.type !== 'chunk') throw new Error(`The build has no file for ${appStart}`);
        const files = JSON.stringify([app.fileName, ...app.imports].map((name) => `/${name}`));
        const preload = `<script>
      if (!location.pathname.startsWith('/presentations/share/'))
        for (const href of ${files}) {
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
