import { type Clock, systemClock } from '../../foundation/clock';
import { isNativeApp } from '../../foundation/network/networkStatus';
import { speechServers } from '../../meeting_capture/speechServers';
import type { GuestTranslator, GuestTranslatorOptions } from './GuestTranslator';
import type { ShareLineServices } from './ShareLine';
import { createGuestTranslator } from './translation/createGuestTranslator';

export type GuestServices = ShareLineServices & {
  clock: Clock;
  createTranslator: (options: GuestTranslatorOptions) => GuestTranslator;
};

/** The services that the app uses; tests pass their own. */
export const guestServices: GuestServices = {
  clock: systemClock,
  openSocket: (url) => new WebSocket(url),
  servers: () => {
    const { configured, local } = speechServers('ws');
    // On a phone, the loopback address is the phone itself, which runs no speech server.
    return [...new Set([...configured, ...(isNativeApp() ? [] : local)])];
  },
  createTranslator: (options) => createGuestTranslator(options),
};
