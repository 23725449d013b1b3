import { useLanguage } from '../ui_language/LanguageProvider';
import { isNativeApp } from '../network/networkStatus';
import { parseQrLoginLink } from './qrLoginLink';
import { shareUrlToAppPath } from './shareLinks';
import { useRouter } from './useRouter';
import { qrScannerTexts } from './useQrScanner.texts';

async function scanCode(): Promise<string | null> {
  if (!isNativeApp()) throw new Error('Codes are scanned in the phone app only.');
  const { scanQrCode } = await import('../phone/qrScanner');
  return scanQrCode();
}

/**
 * Scans a QR code. A shared meeting opens; a sign-in code goes to `onSignInCode`, which only the
 * signed-out screens give.
 */
export function useQrScanner(onSignInCode?: (token: string) => void): () => Promise<void> {
  const router = useRouter();
  const texts = qrScannerTexts[useLanguage().language];

  const open = (code: string) => {
    const signInToken = parseQrLoginLink(code);
    if (signInToken && onSignInCode) return onSignInCode(signInToken);
    if (signInToken) return window.alert(texts.loggedIn);
    const route = shareUrlToAppPath(code);
    if (route) router.push(route);
    else window.alert(texts.invalid);
  };

  return async () => {
    try {
      const code = await scanCode();
      if (code) open(code);
    } catch (error) {
      console.warn('[Velmio scan-qr]', error);
      window.alert(texts.failed);
    }
  };
}
