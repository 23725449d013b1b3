import { apiBaseUrl } from '../config';

const backendFolders = ['/uploads/', '/project-design-assets/'];

/** A stored asset reference as an address that can be loaded. */
export function resolveAssetUrl(value: unknown): string {
  const text = typeof value === 'string' ? value.trim() : '';
  return backendFolders.some((folder) => text.startsWith(folder)) ? apiBaseUrl + text : text;
}
