import { defineConfig, mergeConfig, type UserConfig } from 'vite';
import app from '../../vite.config.ts';

/** Serves the bare pages of a live meeting and of a transcript, which are no part of the build. */
export default defineConfig((environment) =>
  mergeConfig<UserConfig, UserConfig>(app(environment), {
    cacheDir: 'node_modules/.vite-live',
    optimizeDeps: { entries: 'tests/*/index.html' },
    // A test must not lose its page when somebody edits a file meanwhile.
    server: { port: 4174, strictPort: true, hmr: false },
  }),
);
