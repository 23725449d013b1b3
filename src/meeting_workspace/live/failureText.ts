import { ApiFailure, detailText } from '../../foundation/api/failures';
import { supportedLanguages, type Texts } from '../../foundation/ui_language/uiLanguage';
import { microphoneErrorCode } from '../../meeting_capture/microphoneErrorCode';
import { recordingErrorMessage } from '../../meeting_capture/recordingErrors';
import type { ProblemText } from '../desk/problems';

/** Gives a text in all languages, for stores that don't know in which one it will be shown. */
export const inEachLanguage = (textIn: (language: keyof Texts<string>) => string): Texts<string> =>
  Object.fromEntries(
    supportedLanguages.map((language) => [language, textIn(language)]),
  ) as Texts<string>; // every language is there

/** The server's own words, what is wrong with the microphone, or what the error says of itself. */
export function failureText(error: unknown, fallback: ProblemText): ProblemText {
  // Without an answer, the error only says so in the words of the library.
  if (error instanceof ApiFailure) return detailText(error, '') || fallback;
  const code = microphoneErrorCode(error);
  if (code !== null) {
    return inEachLanguage((language) =>
      recordingErrorMessage({ status: 'error', error_code: code }, language, 'app'),
    );
  }
  return (error instanceof Error && error.message) || fallback;
}
