export const loadPptxExport = () => import('../export/exportDeckToPptx');

export const loadPreviewEditor = () => import('../editor/PresentationPreviewEditor');
