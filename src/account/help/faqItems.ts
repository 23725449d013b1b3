import type { Texts } from '../../foundation/ui_language/uiLanguage';
import type { FaqItem } from './FaqItem';
import { en } from './faqItems.en';
import { ja } from './faqItems.ja';
import { vi } from './faqItems.vi';

/** The same questions in the same order in every language; the last one is about microphones. */
export const faqItems: Texts<readonly FaqItem[]> = { en, ja, vi };
