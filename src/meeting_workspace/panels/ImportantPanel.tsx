import { useCallback } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { useStore } from '../../foundation/stores/Store';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { FollowScroll } from '../follow/FollowScroll';
import { openInTranscript } from '../follow/openInTranscript';
import { ImportantCard } from '../rows/ImportantCard';
import { transcriptRowKey } from '../transcript/segmentKeys';
import { EmptyPanel } from './EmptyPanel';
import { ListPanel } from './ListPanel';
import type { PanelLayout } from './PanelHeading';
import { useRowOptions } from './useRowOptions';

type ImportantPanelProps = {
  layout: PanelLayout;
  follow: FollowScroll;
  /** Opens the transcript, to which each row leads. */
  showTranscript: () => void;
};

const isSameRow = (one: TranscriptSegment, other: TranscriptSegment) =>
  transcriptRowKey(one) === transcriptRowKey(other);

/** The starred rows in short. */
export function ImportantPanel({ layout, follow, showTranscript }: ImportantPanelProps) {
  const { rows, transcript } = useMeetingDesk();
  const { language } = useLanguage();
  const options = useRowOptions(layout, 'important');
  const important = useStore(rows.important);
  // Memoised: a new function would draw every card again.
  const open = useCallback(
    (row: TranscriptSegment) => {
      const isInList = rows.visible.getSnapshot().some((other) => isSameRow(other, row));
      openInTranscript(row, {
        follow,
        show: showTranscript,
        bring: isInList ? () => {} : transcript.bring,
      });
    },
    [rows, transcript, follow, showTranscript],
  );
  return (
    <ListPanel
      layout={layout}
      title={meetingScreenTexts[language].tabs.important}
      empty={<EmptyPanel>{meetingScreenTexts[language].noImportant}</EmptyPanel>}
    >
      {important.map((row) => (
        <ImportantCard key={transcriptRowKey(row)} row={row} options={options} onOpen={open} />
      ))}
    </ListPanel>
  );
}
