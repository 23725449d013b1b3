import { phonePlatform } from './platform';
import { loadPlugin } from './plugins';

type ScannerPackage = Awaited<ReturnType<typeof loadPlugin<'BarcodeScanner'>>>;

const installLimitMs = 30_000;

/** Installing shows nothing on the screen; a second press meanwhile must not open a second scanner. */
let isInstalling = false;

/** The phone tells its failures apart by their wording alone. */
const says = (error: unknown, words: string): boolean =>
  error instanceof Error && error.message.toLowerCase().includes(words);

/** Android's scanner belongs to the platform's own services, which may have to fetch it first. */
async function installModule(scanner: ScannerPackage): Promise<void> {
  const { BarcodeScanner, GoogleBarcodeScannerModuleInstallState: State } = scanner;
  if ((await BarcodeScanner.isGoogleBarcodeScannerModuleAvailable()).available) return;

  isInstalling = true;
  const releases: (() => unknown)[] = [];
  const installed = new Promise<void>((resolve, reject) => {
    const timer = setTimeout(
      () => reject(new Error('Scanner module install timed out')),
      installLimitMs,
    );
    const progress = BarcodeScanner.addListener(
      'googleBarcodeScannerModuleInstallProgress',
      ({ state }) => {
        if (state === State.COMPLETED) resolve();
        if (state === State.FAILED || state === State.CANCELED) {
          reject(new Error('Scanner module install failed'));
        }
      },
    );
    releases.push(
      () => clearTimeout(timer),
      async () => (await progress).remove(),
    );
  });
  try {
    await Promise.all([installed, BarcodeScanner.installGoogleBarcodeScannerModule()]);
  } catch (error) {
    if (!says(error, 'already installed')) throw error;
  } finally {
    isInstalling = false;
    for (const release of releases) release();
  }
}

async function scanOnce({ BarcodeScanner, BarcodeFormat }: ScannerPackage) {
  const { barcodes } = await BarcodeScanner.scan({ formats: [BarcodeFormat.QrCode] });
  return barcodes[0]?.rawValue ?? null;
}

/** The text of the QR code that the user shows to the camera; null when there is none. */
export async function scanQrCode(): Promise<string | null> {
  if (isInstalling) return null;
  try {
    const scanner = await loadPlugin('BarcodeScanner');
    if (phonePlatform() === 'android') await installModule(scanner);
    return await scanOnce(scanner).catch((error: unknown) => {
      if (says(error, 'cancel')) throw error;
      return scanOnce(scanner);
    });
  } catch (error) {
    if (says(error, 'cancel')) return null;
    throw error;
  }
}
