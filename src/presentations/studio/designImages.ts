import { apiBaseUrl } from '../../foundation/config';
import { readRows } from '../../foundation/records/readRows';

type Screen = {
  screen_id?: string | null;
  html_url?: string | null;
  image_url?: string | null;
};

type DesignWith<ScreenType> = { screens?: readonly ScreenType[] | null };

/** The address of a generated picture: paths on the backend get its origin. */
export function resolveDesignAssetUrl(address: string | null | undefined): string {
  const trimmed = (address ?? '').trim();
  const isOnBackend = /^\/(project-design-assets|uploads)\//.test(trimmed);
  return isOnBackend ? apiBaseUrl + trimmed : trimmed;
}

/** The screens that are done: those with both page and picture. */
export const previewableDesignScreens = <ScreenType extends Screen>(
  design: DesignWith<ScreenType>,
): ScreenType[] => readRows(design.screens).filter((screen) => screen.html_url && screen.image_url);

/** The picture of one screen, or of the first; empty when there is none. */
export function designScreenImageUrl(design: DesignWith<Screen>, screenId?: string | null): string {
  const screens = previewableDesignScreens(design);
  const screen = screenId ? screens.find(({ screen_id: id }) => id === screenId) : screens[0];
  return resolveDesignAssetUrl(screen?.image_url);
}
