/*
 * Brings together the policy in all its languages and the ids by which its sections can be linked.
 * The texts are filled with the operator's name once, when the module loads, and then shared by
 * every render.
 */
import { privacyContact } from '../../foundation/config';
import type { Texts } from '../../foundation/ui_language/uiLanguage';
import type { PrivacySectionKey, PrivacyText } from './PrivacyText';
import { en } from './privacyText.en';
import { ja } from './privacyText.ja';
import { vi } from './privacyText.vi';

const { operatorName } = privacyContact;

/**
 * Ready objects rather than functions: callers compare them by identity, and building one for each
 * render would defeat that.
 */
export const privacyDocuments: Texts<PrivacyText> = {
  en: en(operatorName),
  ja: ja(operatorName),
  vi: vi(operatorName),
};

/** The sections' anchors, in page order. Links from outside name them: they never change. */
export const privacyAnchors = {
  scope: 'pham-vi',
  data: 'du-lieu',
  purpose: 'muc-dich',
  audio: 'microphone',
  sharing: 'chia-se',
  security: 'bao-mat',
  retention: 'luu-tru',
  rights: 'quyen',
  children: 'tre-em',
  changes: 'thay-doi',
  contact: 'lien-he',
} satisfies Record<PrivacySectionKey, string>;

/**
 * Stands apart from `privacyAnchors` because it marks a heading inside the retention section; each
 * entry of that table becomes a section and a line in the contents.
 */
export const accountDeletionAnchor = 'xoa-tai-khoan';
