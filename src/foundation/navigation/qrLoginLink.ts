/** How often a device that waits for approval asks for it, and the approving one looks for devices. */
export const qrLoginPollIntervalMs = 3000;

const prefix = 'velmio://qr-login?token=';

export const buildQrLoginLink = (token: string): string => prefix + token;

/** The token of a scanned sign-in code, or null when the text is another code. */
export function parseQrLoginLink(text: string): string | null {
  const link = text.trim();
  const token = link.startsWith(prefix) ? link.slice(prefix.length) : '';
  return /^[\w-]{16,128}$/.test(token) ? token : null;
}
