import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Plugin } from 'vite';

/** Hashes of the scripts that stand in the page itself. */
function scriptHashes(page: string): string {
  const scripts = page.matchAll(/<script(?![^>]* src=)[^>]*>([^]*?)<\/script>/g);
  return Array.from(scripts, ([, code = '']) => {
    return `'sha256-${createHash('sha256').update(code).digest('base64')}'`;
  }).join(' ');
}

const appPolicy = (page: string) =>
  [
    "default-src 'self'",
    `script-src 'self' ${scriptHashes(page)}`,
    // Diagrams and slides bring styles of their own.
    "style-src 'self' 'unsafe-inline'",
    "font-src 'self' data:",
    "img-src 'self' data: blob: https:",
    "media-src 'self' data: blob: https:",
    "connect-src 'self' data: blob:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
    "frame-ancestors 'none'",
  ].join('; ');

/** A design runs scripts of its own, in a page that belongs to no origin. */
const designPolicy =
  "sandbox allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox; frame-ancestors 'self'";

/** These files carry a hash of their content in their names. */
const keptForGood = 'public, max-age=31536000, immutable';

/** All else: a page kept from the last release asks for files that are gone. */
const askedForEachTime = 'no-cache';

/** Serves the built app as the README asks of any host, so that all journeys run under these headers. */
export function hostHeaders(): Plugin {
  return {
    name: 'host-headers',
    configurePreviewServer({ middlewares, config }) {
      const page = readFileSync(
        join(resolve(config.root, config.build.outDir), 'index.html'),
        'utf8',
      );
      const policy = appPolicy(page);
      middlewares.use((request, response, next) => {
        const isDesign = request.url?.split('?')[0] === '/design.html';
        response.setHeader('Content-Security-Policy', isDesign ? designPolicy : policy);
        response.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
        response.setHeader('Referrer-Policy', 'strict-origin-when-cross-origin');
        response.setHeader('X-Content-Type-Options', 'nosniff');
        const isAsset = request.url?.startsWith('/assets/');
        response.setHeader('Cache-Control', isAsset ? keptForGood : askedForEachTime);
        next();
      });
    },
  };
}
