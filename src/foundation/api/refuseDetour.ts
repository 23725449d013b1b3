import { ApiFailure } from './failures';

/** "." or ".." as a part of a path, in every spelling that a browser or a server resolves. */
const detour = /(^|[/\\]|%2f|%5c)(\.|%2e){1,2}([/\\]|%2f|%5c|$)/i;

/**
 * Ids come from links, and links can be crafted: one with ".." would reach another record than the
 * screen speaks of. At such an address there is nothing.
 */
export function refuseDetour(path: string): void {
  const [place = ''] = path.replaceAll(/[\t\n\r]/g, '').split(/[?#]/, 1);
  if (detour.test(place)) {
    throw new ApiFailure('The path leads elsewhere.', { status: 404, data: null });
  }
}
