import type { KeyboardEvent } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { isComposing } from '../../foundation/text/isComposing';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';

const takeFocus = (element: HTMLElement | null) => element?.focus();

/** Where the meeting's name is changed, with the button that saves it. */
export function MeetingNameField() {
  const { record, title } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingScreenTexts[language];
  const isSaving = useStore(title.state) === 'saving';

  function handleKey(event: KeyboardEvent) {
    if (isComposing(event)) return;
    if (event.key === 'Enter') void title.renameMeeting();
    if (event.key === 'Escape') title.cancelRename();
  }

  return (
    <>
      {/* Screen readers keep the page's heading while its name is being changed. */}
      <h1 className="VisuallyHidden">{useStore(record, (recording) => recording?.name)}</h1>
      <input
        ref={takeFocus}
        className="TextInput MeetingNameField"
        aria-label={texts.rename}
        enterKeyHint="done"
        value={useStore(title.draft)}
        onChange={(event) => title.draft.set(event.target.value)}
        onKeyDown={handleKey}
        // "disabled" would take the focus away, and after a refusal the user writes on.
        readOnly={isSaving}
      />
      <IconButton
        size="small"
        icon={Check}
        label={texts.saveName}
        busy={isSaving}
        onClick={() => void title.renameMeeting()}
      />
    </>
  );
}
