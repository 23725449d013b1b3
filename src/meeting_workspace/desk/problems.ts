import type { Texts } from '../../foundation/language/uiLanguage';
import type { Recording } from '../../foundation/records/recording';

/** The server's own words, or ours in each language. */
export type ProblemText = string | Texts<string>;

/** Whatever is wrong with a shown meeting; the banner tells the first of them. */
export type MeetingProblems = {
  /** Why the meeting, or a part of it, did not come. */
  load: ProblemText | null;
  /** Why the last thing that the user did failed. Dialogs show it, too. */
  action: ProblemText | null;
  /** Carries what went wrong with the recording itself. */
  recording: Recording | null;
  /** The live session's own. */
  session: string | null;
};
