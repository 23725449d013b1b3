/**
 * What comes when a deck is shown. Editor and export stand on the rules of the slides, too: as long as both
 * are reached from here alone, these stay in one file, and a shared deck's visitors load less.
 */
export { PresentationViewer } from '../viewer/PresentationViewer';

/** In a file of its own, for the long list of what they need. */
export const loadDeckTools = () => import('./deckTools');
