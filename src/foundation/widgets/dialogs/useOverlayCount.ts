import { useStore } from '../../stores/Store';
import { layerCount } from './overlayLayers';

/** How many dialogs, sheets and open drawers are on screen. */
export const useOverlayCount = (): number => useStore(layerCount);
