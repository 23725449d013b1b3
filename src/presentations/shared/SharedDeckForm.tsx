/*
 * Shows what may be known of a locked deck, takes a password and trades it for the deck through
 * unlockSharedDeck. The deck goes to the parent by onUnlock; the form doesn't display it. A
 * failure stays in state and becomes a notice: a status below 500 reads as a wrong password, while
 * a missing status counts as 500 and reads as unavailable.
 */
import { useState } from 'react';
import { detailText, httpStatus } from '../../foundation/api/failures';
import { formatShortDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { PresentationBundle } from '../../foundation/records/presentation';
import { Button } from '../../foundation/widgets/Button';
import { LockKeyhole } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { type PresentationShareInfo, unlockSharedDeck } from './sharedDeckRequests';
import { sharedPresentationTexts } from './SharedPresentationPage.texts';

type SharedDeckFormProps = {
  token: string;
  info: PresentationShareInfo;
  language: UiLanguage;
  onUnlock: (bundle: PresentationBundle) => void;
};

/** Asks for the password of a shared deck. It is kept nowhere: every visit asks again. */
export function SharedDeckForm({ token, info, language, onUnlock }: SharedDeckFormProps) {
  const texts = sharedPresentationTexts[language];
  const [typed, setTyped] = useState('');
  const [isUnlocking, setIsUnlocking] = useState(false);
  // Unknown, since anything can be thrown; null stands for no failure.
  const [failure, setFailure] = useState<unknown>(null);
  // Spaces at both ends are dropped, so blanks alone count as no password and leave the button
  // disabled.
  const password = typed.trim();

  async function unlock() {
    // Keeps a second request from starting while one runs, however the form is submitted.
    if (!password || isUnlocking) return;
    setIsUnlocking(true);
    setFailure(null);
    try {
      // After a success isUnlocking stays true, so the form remains busy until the parent replaces
      // it. An error thrown by onUnlock itself would also land in the catch below.
      onUnlock(await unlockSharedDeck(token, password));
    } catch (reason) {
      setFailure(reason);
      setIsUnlocking(false);
    }
  }

  return (
    <form
      className="SharedDeck-form"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        // The promise can be dropped, as unlock catches the failures of the request.
        void unlock();
      }}
    >
      <span className="SharedDeck-mark">
        <LockKeyhole size={22} aria-hidden />
      </span>
      <div>
        <h1 className="ScreenTitle">{texts.passwordTitle}</h1>
        <p className="SharedDeck-text">{texts.passwordDesc}</p>
      </div>
      <p className="Panel SharedDeck-deck">
        <b className="Truncate" title={info.title}>
          {info.title}
        </b>
        <span>
          {info.slide_count} {texts.slide} · {texts.updated}:{' '}
          {formatShortDateTime(info.updated_at, language)}
        </span>
      </p>
      <TextField
        type="password"
        autoComplete="off"
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- the one thing to do on this page.
        autoFocus
        label={texts.password}
        value={typed}
        onChange={({ currentTarget }) => setTyped(currentTarget.value)}
      />
      {failure !== null && (
        <Notice tone="error">
          {detailText(failure, isRefusal(failure) ? texts.wrongPassword : texts.unavailable)}
        </Notice>
      )}
      <Button
        variant="primary"
        type="submit"
        icon={LockKeyhole}
        disabled={!password}
        busy={isUnlocking}
      >
        {isUnlocking ? texts.unlocking : texts.unlock}
      </Button>
    </form>
  );
}

/** A lost connection or a broken server says nothing about the password. */
const isRefusal = (failure: unknown) => (httpStatus(failure) ?? 500) < 500;
