import { useState } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ChevronDown, ChevronUp, NotebookPen } from '../../foundation/widgets/icons';
import { markAround } from '../../foundation/widgets/markAround';
import type { PhoneDockControl } from '../desk/meetingFacts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { phoneMeetingTexts } from './phoneMeeting.texts';
import { useRunningControls } from './useRunningControls';

const meeting = '.recording-theme-root';
const markBar = markAround(meeting, 'data-controls');
const markLiveBar = markAround(meeting, 'data-controls', 'live');
const markFoldedBar = markAround(meeting, 'data-controls', 'collapsed');

/** The bar of buttons that floats over the lower edge until the meeting is over. */
export function MeetingControls() {
  const { facts } = useMeetingDesk();
  const texts = phoneMeetingTexts[useLanguage().language];
  const controls = useStore(facts, (known) => known.controls.phoneDock);
  const isSessionLive = useStore(facts, (known) => known.isSessionLive);
  const [isCollapsed, setCollapsed] = useState(false);
  // Unfolds the bar when the session ends: "Start meeting" would be hard to find.
  if (isCollapsed && !isSessionLive) setCollapsed(false);

  if (!controls?.length) return null;
  return (
    <div
      ref={isCollapsed ? markFoldedBar : isSessionLive ? markLiveBar : markBar}
      className="MeetingControls"
      data-live={isSessionLive}
      data-collapsed={isCollapsed}
    >
      <fieldset className="MeetingControls-dock" aria-label={texts.controls}>
        {controls.map((control) => (
          // "pause" and "resume" share a key: as one button it keeps the focus when it is pressed.
          <DockButton key={control === 'resume' ? 'pause' : control} control={control} />
        ))}
      </fieldset>
      {isSessionLive && (
        <IconButton
          className="MeetingControls-toggle"
          icon={isCollapsed ? ChevronUp : ChevronDown}
          label={isCollapsed ? texts.expandControls : texts.collapseControls}
          aria-expanded={!isCollapsed}
          onClick={() => setCollapsed(!isCollapsed)}
        />
      )}
    </div>
  );
}

function DockButton({ control }: { control: PhoneDockControl }) {
  const running = useRunningControls();
  if (control === 'note') return <NoteButton />;
  const { label, ...button } = running[control];
  if (control === 'stop') {
    return (
      <Button {...button} variant="stop">
        {label}
      </Button>
    );
  }
  if (control === 'start') {
    return <Button {...button} variant="primary" aria-label={label} title={label} />;
  }
  return <IconButton {...button} label={label} />;
}

/** Opens the notes, with the field for the next one. */
function NoteButton() {
  const { tab } = useMeetingDesk();
  return (
    <IconButton
      icon={NotebookPen}
      label={phoneMeetingTexts[useLanguage().language].note}
      aria-pressed={useStore(tab, (open) => open === 'notes')}
      onClick={() => tab.set('notes')}
    />
  );
}
