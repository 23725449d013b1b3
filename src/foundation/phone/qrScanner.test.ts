/*
 * Runs scanQrCode against a fake phone that answers plugin calls by name, records them in `calls`
 * and sends progress events on request. The iOS cases cover the scan itself; the Android case
 * walks one phone through three installs, so its call counts build on each other.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';
import { scanQrCode } from './qrScanner';

afterEach(endFakePhone);

const missing = { 'BarcodeScanner.isGoogleBarcodeScannerModuleAvailable': { available: false } };
const found = { 'BarcodeScanner.scan': { barcodes: [{ rawValue: 'code' }] } };
const [cancelledState, completedState] = [3, 4];

it.each([
  ['a code', found, 'code', 1],
  ['nothing in sight', {}, null, 1],
  ['a cancelled scan', { 'BarcodeScanner.scan': { error: 'User CANCELED it' } }, null, 1],
])('gives %s', async (_name, answers, expected, scans) => {
  const phone = fakePhone('ios', answers);
  expect(await scanQrCode()).toBe(expected);
  expect(phone.calls).toHaveLength(scans);
});

// Two calls, not more: the second failure reaches the caller.
it('tries a failed scan once more', async () => {
  const phone = fakePhone('ios', { 'BarcodeScanner.scan': { error: 'camera busy' } });
  await expect(scanQrCode()).rejects.toThrow('camera busy');
  expect(phone.calls).toHaveLength(2);
});

it('waits on Android until the scanner is installed', async () => {
  const phone = fakePhone('android', { ...missing, ...found });
  const progress = 'BarcodeScanner.googleBarcodeScannerModuleInstallProgress';
  const scan = scanQrCode();
  // The availability question and the install request; the scan itself still waits.
  await vi.waitFor(() => expect(phone.calls).toHaveLength(2));
  // State 2 neither completes nor ends the install, so the scan that follows gets null without a
  // call.
  phone.fire(progress, { state: 2 });
  expect(await scanQrCode()).toBeNull();
  expect(phone.calls).toHaveLength(2);
  phone.fire(progress, { state: completedState });
  expect(await scan).toBe('code');

  const refused = scanQrCode();
  // Three calls so far with the finished scan, then two for the new install.
  await vi.waitFor(() => expect(phone.calls).toHaveLength(5));
  phone.fire(progress, { state: cancelledState });
  await expect(refused).rejects.toThrow('Scanner module install failed');

  phone.answers['BarcodeScanner.installGoogleBarcodeScannerModule'] = {
    error: 'Already installed',
  };
  expect(await scanQrCode()).toBe('code');
});
