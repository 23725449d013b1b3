import './meetingCards.css';
import { memo, type ReactNode, useEffect, useRef } from 'react';
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { type Store, useStore } from '../../foundation/stores/Store';
import { isComposing } from '../../foundation/text/isComposing';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check, Pencil } from '../../foundation/widgets/icons';
import { speakerTone } from '../look/speakerTones';
import type { MeetingSpeaker } from '../room/MeetingSpeakers';

const en = { rename: 'Rename speaker', placeholder: 'Name this speaker...', save: 'Save' };

const speakerCardTexts: Texts<typeof en> = {
  en,
  ja: { rename: '話者名を変更', placeholder: '話者名を入力...', save: '保存' },
  vi: { rename: 'Đổi tên speaker', placeholder: 'Đặt tên speaker...', save: 'Lưu' },
};

type SpeakerCardProps = {
  speaker: MeetingSpeaker;
  language: UiLanguage;
  canRename: boolean;
  isRenaming: boolean;
  /** The name that is being written. */
  draft: Store<string>;
  onStartRename: (speaker: string) => void;
  onCancelRename: () => void;
  onRename: (speaker: string, name: string) => void;
};

export const SpeakerCard = memo(function SpeakerCard({
  speaker: { speaker, name, count },
  language,
  canRename,
  isRenaming,
  draft,
  onStartRename,
  onCancelRename,
  onRename,
}: SpeakerCardProps) {
  const texts = speakerCardTexts[language];
  const save = () => onRename(speaker, draft.getSnapshot());
  return isRenaming ? (
    <li className="SpeakerCard" data-recording-speaker-tone={speakerTone(speaker)}>
      <NameField draft={draft} label={texts.placeholder} onSave={save} onCancel={onCancelRename} />
      <IconButton size="small" icon={Check} label={texts.save} onClick={save} />
    </li>
  ) : (
    <SpeakerLine {...{ speaker, name, count }}>
      {canRename && (
        <IconButton
          size="small"
          icon={Pencil}
          label={texts.rename}
          aria-description={name}
          onClick={() => onStartRename(speaker)}
        />
      )}
    </SpeakerLine>
  );
});

/** A speaker with the number of their rows. */
export const SpeakerLine = ({
  speaker,
  name,
  count,
  children,
}: MeetingSpeaker & { children?: ReactNode }) => (
  <li className="SpeakerCard" data-recording-speaker-tone={speakerTone(speaker)}>
    <span className="SpeakerCard-name Truncate" title={name}>
      {name}
    </span>
    {children}
    <span className="SpeakerCard-count">{count}</span>
  </li>
);

type NameFieldProps = {
  draft: Store<string>;
  label: string;
  onSave: () => void;
  onCancel: () => void;
};

/** A component of its own, so that each letter draws nothing else again. */
function NameField({ draft, label, onSave, onCancel }: NameFieldProps) {
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => field.current?.focus(), []);
  return (
    <input
      ref={field}
      className="TextInput"
      aria-label={label}
      placeholder={label}
      value={useStore(draft)}
      onChange={({ target }) => draft.set(target.value)}
      onKeyDown={(event) => {
        if (isComposing(event)) return;
        if (event.key === 'Enter') onSave();
        if (event.key === 'Escape') onCancel();
      }}
    />
  );
}
