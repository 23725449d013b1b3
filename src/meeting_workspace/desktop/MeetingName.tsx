import { useState } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Pencil, X } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingNameField } from '../panels/MeetingNameField';

const takeFocus = (element: HTMLElement | null) => element?.focus();

/** The meeting's name, which its owner may change on the spot. */
export function MeetingName() {
  const { record, facts, title } = useMeetingDesk();
  const { language } = useLanguage();
  const name = useStore(record, (recording) => recording?.name);
  const canRename = useStore(facts, (known) => known.canRename);
  const isShown = useStore(title.state) === 'shown';
  const [hasRenamed, setHasRenamed] = useState(false);
  if (!isShown) return <NameEditor />;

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
          // The button takes the focus back when the field that stood in its place is gone.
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

function NameEditor() {
  const { title } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <div className="MeetingHeader-name">
      <MeetingNameField />
      <IconButton
        size="small"
        icon={X}
        label={meetingScreenTexts[language].cancelRename}
        disabled={useStore(title.state) === 'saving'}
        onClick={title.cancelRename}
      />
    </div>
  );
}
