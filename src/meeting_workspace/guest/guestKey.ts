import { readStored, writeStored } from '../../foundation/browserStorage';

const nameFor = (token: string) => `velmio.shareGuest.${token}`;

/** What the server knows this browser's guest by, for one link; empty before they have asked to join. */
export const readGuestKey = (token: string): string => readStored(nameFor(token)) ?? '';

export const storeGuestKey = (token: string, key: string): void => writeStored(nameFor(token), key);
