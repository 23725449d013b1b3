import type { KeyboardEvent, ReactNode } from 'react';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { isComposing } from '../../foundation/text/isComposing';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ArrowLeft, Check } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** The way back, the meeting's name, and what stands at the right end. */
export function PhoneTitleBar({ children }: { children: ReactNode }) {
  const { record, title, leaveWorkspace } = useMeetingDesk();
  const { language } = useLanguage();
  const name = useStore(record, (recording) => recording?.name);
  const isRenaming = useStore(title.state, (state) => state !== 'shown');
  return (
    <header className="PhoneMeeting-title">
      <IconButton
        icon={ArrowLeft}
        label={meetingScreenTexts[language].back}
        onClick={leaveWorkspace}
      />
      {isRenaming ? <NameField /> : <h1 className="PhoneMeeting-name Truncate">{name}</h1>}
      {children}
    </header>
  );
}

function NameField() {
  const { title } = useMeetingDesk();
  const { language } = useLanguage();
  const isSaving = useStore(title.state, (state) => state === 'saving');
  const texts = meetingScreenTexts[language];

  function handleKey(event: KeyboardEvent) {
    if (isComposing(event)) return;
    if (event.key === 'Enter') void title.renameMeeting();
    if (event.key === 'Escape') title.cancelRename();
  }

  return (
    <>
      <input
        className="TextInput PhoneMeeting-nameField"
        aria-label={texts.rename}
        enterKeyHint="done"
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The user has just asked to write here.
        autoFocus
        readOnly={isSaving}
        value={useStore(title.draft)}
        onChange={(event) => title.draft.set(event.target.value)}
        onKeyDown={handleKey}
      />
      <IconButton
        icon={Check}
        label={texts.saveName}
        busy={isSaving}
        onClick={() => void title.renameMeeting()}
      />
    </>
  );
}
