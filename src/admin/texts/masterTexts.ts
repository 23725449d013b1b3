/*
 * Joins the three languages' texts under their language codes, with English supplying the type.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { en, type MasterTexts } from './masterTexts.en';
import { ja } from './masterTexts.ja';
import { vi } from './masterTexts.vi';

export type { MasterTexts };

export const masterTexts: Record<UiLanguage, MasterTexts> = { en, ja, vi };
