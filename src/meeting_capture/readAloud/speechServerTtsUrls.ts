import { isNativeApp } from '../../foundation/network/networkStatus';
import { speechServerUrl } from '../../foundation/config';

type Surroundings = {
  /** Base address of the speech server, as the build has it. */
  server: string;
  page: { origin: string; protocol: string; hostname: string };
  /** The phone app's page has a loopback address, behind which no speech server runs. */
  isPhone: boolean;
};

const developmentPort = 8002;
const loopbackHosts = ['127.0.0.1', 'localhost'];

/** Addresses at which voices and their samples may be had, in the order in which to try them. */
export function speechServerTtsUrls(
  path: string,
  { server, page, isPhone }: Surroundings = {
    server: speechServerUrl,
    page: window.location,
    isPhone: isNativeApp(),
  },
): string[] {
  const base = (server.trim() === '/' ? page.origin : server.trim()).replace(/\/$/, '');
  const isLoopback = loopbackHosts.includes(page.hostname);
  const scheme = page.protocol === 'https:' ? 'https' : 'http';
  const bases = [
    // "wss" keeps its last letter.
    base.replace(/^ws(?=s?:)/i, 'http'),
    !(isPhone && isLoopback) && `${scheme}://${page.hostname}:${developmentPort}`,
    !isPhone && isLoopback && `http://localhost:${developmentPort}`,
  ];
  return [...new Set(bases)]
    .filter((address) => address !== false && address !== '')
    .map((address) => `${address}${path}`);
}
