import './meetingPanels.css';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { MarkdownContent } from '../../foundation/markdown/MarkdownContent';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check, Copy, RefreshCw } from '../../foundation/widgets/icons';
import { Spinner } from '../../foundation/widgets/Spinner';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

export function SummaryPanel({ layout }: { layout: PanelLayout }) {
  const { record, facts, summaries } = useMeetingDesk();
  const { language } = useLanguage();
  const summary = useStore(record, (recording) => recording?.meeting_summary) ?? '';
  const isEnded = useStore(facts, (known) => known.isEnded);
  const isInWork = useStore(summaries.isGenerating);
  const { noSummary } = meetingScreenTexts[language];
  const tools = isEnded ? <CopySummary isEmpty={!summary} /> : <FreshSummary layout={layout} />;

  return (
    <div className="MeetingPanel">
      {layout === 'phone' ? (
        <PanelHeading title={panelTexts[language].headings.summary}>{tools}</PanelHeading>
      ) : (
        <div className="MeetingPanel-tools">{tools}</div>
      )}
      {summary ? (
        <MarkdownContent compact topHeading={layout === 'phone' ? 3 : 2} content={summary} />
      ) : (
        <p className="MeetingPanel-empty">
          {noSummary[isInWork ? 'inWork' : isEnded ? 'ended' : 'running']}
        </p>
      )}
    </div>
  );
}

/** For a running meeting: the switch for automatic summaries, and the button for a new one. */
function FreshSummary({ layout }: { layout: PanelLayout }) {
  const { facts, summaries } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = panelTexts[language];
  const isOwner = useStore(facts, (known) => known.isOwner);
  return (
    <>
      <span
        className="SummarySwitch"
        data-dimmed={!isOwner || undefined}
        title={isOwner ? texts.switchAutoSummary : texts.onlyCreatorSwitches}
      >
        <Checkbox
          label={texts[layout].autoSummary}
          checked={useStore(summaries.isAutomatic)}
          disabled={!useStore(summaries.canSwitch)}
          onChange={(isOn) => void summaries.setAutoSummaryEnabled(isOn)}
        />
        {useStore(summaries.isSwitching) && <Spinner size={12} />}
      </span>
      <IconButton
        size="small"
        icon={RefreshCw}
        label={texts.refreshSummary}
        busy={useStore(summaries.isGenerating)}
        disabled={!useStore(summaries.canGenerate)}
        onClick={() => void summaries.generateMeetingSummary()}
      />
    </>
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
