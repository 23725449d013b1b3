import { copyFileSync, mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Plugin } from 'vite';
import { fixedRoutes } from '../src/pages/fixedRoutes.ts';

/** Gives each fixed route its own page in the build, so that a plain file server answers a reload. */
export function routePages(): Plugin {
  let outDir = 'dist';
  return {
    name: 'route-pages',
    apply: 'build',
    configResolved(config) {
      outDir = resolve(config.root, config.build.outDir);
    },
    closeBundle() {
      for (const route of fixedRoutes) {
        const folder = join(outDir, route);
        mkdirSync(folder, { recursive: true });
        if (route !== '/') copyFileSync(join(outDir, 'index.html'), join(folder, 'index.html'));
      }
    },
  };
}
