import type { Texts } from '../../foundation/ui_language/uiLanguage';

/** In English everywhere: whoever opens a shared deck has not chosen a language yet. */
export const viewerTexts = {
  loading: 'Loading presentation...',
  noSlides: 'Presentation slides are not available.',
  failed: 'Could not initialize presentation viewer.',
};

/** Names of the engine's arrows, for those who can't see them. */
export const arrowTexts: Texts<{ previous: string; next: string }> = {
  en: { previous: 'Previous slide', next: 'Next slide' },
  ja: { previous: '前のスライド', next: '次のスライド' },
  vi: { previous: 'Trang trước', next: 'Trang sau' },
};
