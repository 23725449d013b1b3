import '../../styles/meetingPanels.css';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { MarkdownContent } from '../../foundation/markdown/MarkdownContent';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Check, Copy } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

/** What the assistant made of the meeting. */
export function SummaryPanel({ layout }: { layout: PanelLayout }) {
  const { record, facts } = useMeetingDesk();
  const { language } = useLanguage();
  const summary = useStore(record, (recording) => recording?.meeting_summary) ?? '';
  const isEnded = useStore(facts, (known) => known.isEnded);
  const { noSummary } = meetingScreenTexts[language];
  const copy = isEnded && <CopySummary isEmpty={!summary} />;

  return (
    <div className="MeetingPanel">
      {layout === 'phone' ? (
        <PanelHeading title={panelTexts[language].headings.summary}>{copy}</PanelHeading>
      ) : (
        copy && <div className="MeetingPanel-tools">{copy}</div>
      )}
      {summary ? (
        <MarkdownContent compact content={summary} />
      ) : (
        <p className="MeetingPanel-empty">{isEnded ? noSummary.ended : noSummary.running}</p>
      )}
    </div>
  );
}

function CopySummary({ isEmpty }: { isEmpty: boolean }) {
  const { exports } = useMeetingDesk();
  const { language } = useLanguage();
  const isCopied = useStore(exports.isSummaryCopied);
  const { copy, copied } = meetingScreenTexts[language];
  return (
    <Button
      className="MeetingPanel-copy"
      variant="ghost"
      size="small"
      icon={isCopied ? Check : Copy}
      disabled={isEmpty}
      onClick={() => void exports.copyMeetingSummary()}
    >
      {isCopied ? copied : copy}
    </Button>
  );
}
