import { readInTab, writeInTab } from '../browserStorage';
import { webAppOrigin } from '../config';
import { parseUrl } from '../parseUrl';

const sharePath = '/recordings/share/';

const isShareToken = (token: string): boolean => /^[\w-]{1,256}$/.test(token);

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return '';
  }
}

/** The guest's route to a shared meeting, or null when `url` is no share link of this web app. */
export function shareUrlToAppPath(url: string): string | null {
  const link = parseUrl(url);
  if (link?.origin !== webAppOrigin || !link.pathname.startsWith(sharePath)) return null;
  const token = decode(link.pathname.slice(sharePath.length));
  return isShareToken(token) ? `/recordings/share/detail?token=${token}` : null;
}

/** The public link of a share token on the first origin that is a web address, else "". */
export function buildRecordingShareUrl(
  token: string,
  firstOrigin: string,
  secondOrigin: string,
): string {
  const shareToken = token.trim();
  if (!isShareToken(shareToken)) return '';
  const link = [firstOrigin, secondOrigin, webAppOrigin]
    .map((candidate) => parseUrl(candidate.trim()))
    .find((candidate) => candidate && /^https?:$/.test(candidate.protocol));
  return link ? link.origin + sharePath + shareToken : '';
}

/** The part of the phone's app plugin that hands over opened links. */
type OpenedLinks = {
  addListener: (
    event: 'appUrlOpen',
    listener: (opened: { url: string }) => void,
  ) => Promise<{ remove: () => Promise<void> }>;
  getLaunchUrl: () => Promise<{ url: string } | undefined>;
};

const openedKey = (url: string) => `velmio_opened_link:${url}`;

/** Calls `navigate` for every share link that the phone hands to the app, its launch link first. */
export async function listenForShareLinks(
  app: OpenedLinks,
  navigate: (route: string) => void,
): Promise<() => Promise<void>> {
  let isActive = true;
  const open = (url: string) => {
    const route = isActive ? shareUrlToAppPath(url) : null;
    if (!route) return;
    writeInTab(openedKey(url), 'opened');
    navigate(route);
  };
  const subscription = await app.addListener('appUrlOpen', ({ url }) => open(url));
  const launched = await app.getLaunchUrl();
  // Phones name the link again after a reload, which would take the user away from a meeting.
  if (launched && !readInTab(openedKey(launched.url))) open(launched.url);
  return () => {
    isActive = false;
    return subscription.remove();
  };
}
