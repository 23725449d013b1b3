import './meetingPanels.css';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { useStore } from '../../foundation/stores/Store';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { ImportantCard } from '../rows/ImportantCard';
import { transcriptRowKey } from '../transcript/segmentKeys';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';
import { useRowOptions } from './useRowOptions';

type ImportantPanelProps = {
  layout: PanelLayout;
  /** Leads to the row in the transcript. */
  onOpen: (row: TranscriptSegment) => void;
};

/** What was starred, in short. */
export function ImportantPanel({ layout, onOpen }: ImportantPanelProps) {
  const { rows } = useMeetingDesk();
  const { language } = useLanguage();
  const options = useRowOptions(layout, 'important');
  const important = useStore(rows.important);
  return (
    <div className="MeetingPanel">
      {layout === 'phone' && (
        <PanelHeading title={panelTexts[language].headings.important} count={important.length} />
      )}
      {important.length === 0 && (
        <p className="MeetingPanel-empty">{meetingScreenTexts[language].noImportant}</p>
      )}
      <ul className="MeetingPanel-list">
        {important.map((row) => (
          <ImportantCard key={transcriptRowKey(row)} row={row} options={options} onOpen={onOpen} />
        ))}
      </ul>
    </div>
  );
}
