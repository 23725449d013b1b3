import { speechServerUrl } from '../foundation/config';

export type SpeechAddress = {
  /** Base address of the speech server, as the build has it. */
  server: string;
  /** The page's own origin. */
  page: string;
};

const developmentPort = 8002;
const loopbackHosts = ['127.0.0.1', 'localhost'];

/**
 * Base addresses of the speech server: the one that the build names, and those at which a developer
 * runs one beside the page. Which of them are tried is up to the caller.
 */
export function speechServers(
  scheme: 'ws' | 'http',
  { server, page }: SpeechAddress = { server: speechServerUrl, page: window.location.origin },
): { configured: string[]; local: string[] } {
  const base = (server === '/' ? page : server).replace(/\/$/, '');
  const isLocalPage = loopbackHosts.some((host) => `${page}:`.includes(`://${host}:`));
  return {
    // "https" and "wss" keep their last letter.
    configured: base ? [base.replace(/^(http|ws)(?=s?:)/i, scheme)] : [],
    local: isLocalPage ? loopbackHosts.map((host) => `${scheme}://${host}:${developmentPort}`) : [],
  };
}
