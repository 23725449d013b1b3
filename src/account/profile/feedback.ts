import { detailText, failureDetail } from '../../foundation/api/failures';
import { isRecord } from '../../foundation/isRecord';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { uiMessages } from '../../foundation/ui_language/uiMessages';
import { authErrorMessage } from '../../foundation/session/authErrorMessage';
import { profileTexts, type ProfileTexts } from './profile.texts';

/** How a form's last try went, told in the language that the page has by then. */
export type Feedback = {
  tone: 'success' | 'error';
  messageIn: (language: UiLanguage) => string;
};

export const feedback = (tone: Feedback['tone'], text: keyof ProfileTexts): Feedback => ({
  tone,
  messageIn: (language) => profileTexts[language][text],
});

/** The sentence for the server's error code; its free texts are not shown. */
export const failed = (failure: unknown, fallback: keyof ProfileTexts): Feedback => ({
  tone: 'error',
  messageIn: (language) =>
    authErrorMessage(failure, uiMessages[language].auth.errors, profileTexts[language][fallback]),
});

/** What the server itself says about a name: as a text, or first in a list of reasons. */
export function nameFailed(failure: unknown): Feedback {
  const detail = failureDetail(failure);
  const reason: unknown = Array.isArray(detail) ? detail[0] : null;
  const said = isRecord(reason) && typeof reason.msg === 'string' ? reason.msg : '';
  return {
    tone: 'error',
    messageIn: (language) => said || detailText(failure, profileTexts[language].profileSaveError),
  };
}
