import { renderSVG } from 'uqr';

/** The QR code of a text as the address of a picture. */
export function drawQrCode(text: string): string {
  const svg = renderSVG(text, {
    ecc: 'M',
    border: 1,
    blackColor: '#0f172a',
    whiteColor: '#ffffff',
  });
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
}
