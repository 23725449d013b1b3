import { speechServerUrl } from '../../foundation/config';
import { isNativeApp } from '../../foundation/network/networkStatus';
import { speechServers } from '../speechServers';

type Surroundings = {
  /** Base address of the speech server, as the build has it. */
  server: string;
  page: { origin: string; protocol: string; hostname: string };
  /** The phone app's page has a loopback address, behind which no speech server runs. */
  isPhone: boolean;
};

/** Addresses at which voices and their samples may be had, in the order in which to try them. */
export function speechServerTtsUrls(
  path: string,
  { server, page, isPhone }: Surroundings = {
    server: speechServerUrl,
    page: window.location,
    isPhone: isNativeApp(),
  },
): string[] {
  const { configured, local } = speechServers('http', { server, page: page.origin });
  const isLoopback = local.length > 0;
  const bases = [...configured];
  if (!isPhone || !isLoopback) bases.push(`${page.protocol}//${page.hostname}:8002`);
  if (!isPhone && isLoopback) bases.push('http://localhost:8002');
  return [...new Set(bases)].map((base) => `${base}${path}`);
}
