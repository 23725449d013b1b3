import { useSyncExternalStore } from 'react';
import { countLayers, subscribeToLayers } from './overlayLayers';

/** How many dialogs, sheets and open drawers are on screen. */
export const useOverlayCount = (): number => useSyncExternalStore(subscribeToLayers, countLayers);
