import { type KeyboardEvent, useEffect, useRef } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { isComposing } from '../../foundation/text/isComposing';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

/** Where the next note of a running meeting is written. Only this field is drawn as one types. */
export function NoteComposer({ layout }: { layout: PanelLayout }) {
  const { notes } = useMeetingDesk();
  const { language } = useLanguage();
  const field = useRef<HTMLTextAreaElement>(null);
  const isPhone = layout === 'phone';
  const placeholder = panelTexts[language][layout].notePlaceholder;

  // On phones the notes are opened to write one. On desktops they are always there.
  useEffect(() => {
    if (isPhone) field.current?.focus();
  }, [isPhone]);

  function addOnEnter(event: KeyboardEvent) {
    if (event.key !== 'Enter' || event.shiftKey || isComposing(event)) return;
    event.preventDefault();
    void notes.addMeetingNote();
  }

  return (
    <textarea
      ref={field}
      className="TextInput NoteComposer"
      rows={isPhone ? 3 : 1}
      placeholder={placeholder}
      aria-label={placeholder}
      value={useStore(notes.draft)}
      onChange={(event) => notes.draft.set(event.target.value)}
      onKeyDown={addOnEnter}
    />
  );
}
