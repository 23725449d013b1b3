import { resolveAssetUrl } from '../../foundation/api/assetUrl';

/** An image address that can't end the `url("…")` it stands in. */
export const cleanAssetUrl = (address: unknown): string =>
  resolveAssetUrl(address).replace(/["\\\r\n]/g, '');

export function cssImageValue(address: unknown): string {
  const clean = cleanAssetUrl(address);
  return clean ? `url("${clean}")` : 'none';
}
