import { type KeyboardEvent, useState } from 'react';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { isComposing } from '../../foundation/text/isComposing';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check, Pencil, X } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';

const takeFocus = (element: HTMLElement | null) => element?.focus();

/** The meeting's name, which its owner may change on the spot. */
export function MeetingName() {
  const { record, facts, title } = useMeetingDesk();
  const { language } = useLanguage();
  const name = useStore(record, (recording) => recording?.name);
  const canRename = useStore(facts, (known) => known.canRename);
  const isShown = useStore(title.state) === 'shown';
  const [hasRenamed, setHasRenamed] = useState(false);
  if (!isShown) return <NameField />;

  function rename() {
    title.startRename();
    setHasRenamed(true);
  }

  return (
    <div className="MeetingHeader-name">
      <h1 className="Truncate" title={name}>
        {name}
      </h1>
      {canRename && (
        <IconButton
          // Back from the field, whose place it takes.
          ref={hasRenamed ? takeFocus : undefined}
          size="small"
          icon={Pencil}
          label={meetingScreenTexts[language].rename}
          onClick={rename}
        />
      )}
    </div>
  );
}

function NameField() {
  const { title } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingScreenTexts[language];
  const isSaving = useStore(title.state) === 'saving';

  function handleKey(event: KeyboardEvent) {
    if (isComposing(event)) return;
    if (event.key === 'Enter') void title.renameMeeting();
    if (event.key === 'Escape') title.cancelRename();
  }

  return (
    <div className="MeetingHeader-name">
      <input
        ref={takeFocus}
        className="TextInput MeetingHeader-nameField"
        aria-label={texts.rename}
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
      <IconButton
        size="small"
        icon={X}
        label={texts.cancelRename}
        disabled={isSaving}
        onClick={title.cancelRename}
      />
    </div>
  );
}
