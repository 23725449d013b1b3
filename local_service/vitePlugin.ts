/*
 * Hooks the in-memory service into Vite's development and preview servers: matching paths are
 * answered here, others go on to Vite. Speech is attached to the HTTP server itself, where there
 * is one.
 */
import { getRequestListener } from '@hono/node-server';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import { sampleEmail, samplePassword } from './seed/people.ts';
import { service } from './service.ts';
import { attachSpeech } from './speech/attachSpeech.ts';

const SERVED_PATHS = /^\/(api|uploads|project-design-assets|__control)\//;

/** Answers the client's backend requests from memory, in development and in the preview of a build. */
export function localService(): Plugin {
  const answer = getRequestListener(service.fetch, { overrideGlobalObjects: false });
  const attach = (server: ViteDevServer | PreviewServer) => {
    server.middlewares.use((request, response, next) => {
      if (SERVED_PATHS.test(request.url ?? '')) void answer(request, response);
      else next();
    });
    if (server.httpServer) attachSpeech(server.httpServer);
    // The original must be bound before it is replaced, or the new function would call itself
    // without end. The sign-in line then follows Vite's own addresses.
    const printUrls = server.printUrls.bind(server);
    server.printUrls = () => {
      printUrls();
      const address = server.resolvedUrls?.local[0] ?? '';
      server.config.logger.info(`  ➜  Sign in:  ${address}  ${sampleEmail}  ${samplePassword}`);
    };
  };
  return {
    name: 'velmio-local-service',
    configureServer: attach,
    configurePreviewServer: attach,
  };
}
