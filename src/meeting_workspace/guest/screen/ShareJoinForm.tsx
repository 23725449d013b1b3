import { type KeyboardEvent, useState } from 'react';
import { LanguageFlagMenu } from '../../../foundation/ui_language/LanguageFlagMenu';
import { useAuth } from '../../../foundation/session/useAuth';
import { isComposing } from '../../../foundation/text/isComposing';
import { Button } from '../../../foundation/widgets/Button';
import { AudioLines, LogIn } from '../../../foundation/widgets/icons';
import { GuestSettingsBox } from './GuestSettingsBox';
import { useGuest, useGuestMeeting, useGuestTexts } from './useGuest';

/** Asks visitors for their name, and how they want to read. */
export function ShareJoinForm() {
  const { meeting } = useGuest();
  const { texts } = useGuestTexts();
  const { user } = useAuth();
  const [typed, setTyped] = useState('');
  const isJoining = useGuestMeeting((snapshot) => snapshot.isJoining);
  const isNameMissing = useGuestMeeting(({ problem }) => problem?.type === 'name_missing');
  const name = typed || user?.name || '';

  function join() {
    if (!isJoining) void meeting.join(name);
  }

  function joinOnEnter(event: KeyboardEvent) {
    if (event.key === 'Enter' && !isComposing(event)) join();
  }

  return (
    <section className="GuestCard" aria-labelledby="guest-card-title">
      <div className="GuestCard-top">
        <span className="IconTile" data-size="large" data-hue="blue">
          <AudioLines size={20} aria-hidden />
        </span>
        <LanguageFlagMenu />
      </div>
      <div>
        <h2 id="guest-card-title">{texts.joinTitle}</h2>
        <p>{texts.joinHint}</p>
      </div>
      <input
        className="TextInput"
        aria-label={texts.yourName}
        aria-invalid={isNameMissing || undefined}
        placeholder={texts.yourName}
        autoComplete="name"
        enterKeyHint="go"
        value={name}
        onChange={(event) => setTyped(event.target.value)}
        onKeyDown={joinOnEnter}
      />
      <GuestSettingsBox />
      <Button variant="primary" icon={LogIn} busy={isJoining} onClick={join}>
        {texts.join}
      </Button>
    </section>
  );
}
