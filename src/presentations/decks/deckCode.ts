/**
 * What comes when a deck is shown or saved. Both stand on the rules of the slides: as long as the
 * export is reached from here alone, they stay in one file, and a shared deck's visitors load less.
 */
export { PresentationViewer } from '../viewer/PresentationViewer';

export const loadPptxExport = () => import('../export/exportDeckToPptx');
