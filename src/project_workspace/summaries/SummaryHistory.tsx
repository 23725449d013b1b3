import { useState } from 'react';
import { formatShortDateTime } from '../../foundation/format/dates';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { pageOf } from '../../foundation/widgets/lists/pageOf';
import { Pager } from '../../foundation/widgets/lists/Pager';
import { Panel } from '../../foundation/widgets/Panel';
import { Pill } from '../../foundation/widgets/Pill';
import { summaryAuthorName } from '../members/people';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';

const pageSize = 5;

type SummaryHistoryProps = {
  /** The newest first. */
  summaries: readonly ProjectSummary[];
  displayed: ProjectSummary;
  isPhone: boolean;
  page: number;
  onPage: (page: number) => void;
  onSelect: (summaryId: string) => void;
};

/** All digests, by pages. Phones show the newest in a row, and all of them in a sheet. */
export function SummaryHistory({
  summaries,
  displayed,
  isPhone,
  page,
  onPage,
  onSelect,
}: SummaryHistoryProps) {
  const { language } = useWorkspace();
  const texts = summariesCopy(language);
  const [isAllShown, setIsAllShown] = useState(false);
  const shown = pageOf(summaries, page, pageSize);

  function selectFromAll(summaryId: string) {
    setIsAllShown(false);
    onSelect(summaryId);
  }

  return (
    <Panel
      className="SummaryHistory"
      title={isPhone ? texts.history : `${texts.history} (${summaries.length})`}
      action={
        isPhone && (
          <Button variant="ghost" size="small" onClick={() => setIsAllShown(true)}>
            {texts.viewAllHistory}
          </Button>
        )
      }
    >
      <SummaryEntries summaries={shown.items} displayed={displayed} onSelect={onSelect} />
      {!isPhone && shown.pageCount > 1 && (
        <Pager
          position={texts.page(shown.page, shown.pageCount)}
          previousLabel={workspaceTexts[language].prevPage}
          nextLabel={workspaceTexts[language].nextPage}
          onPrevious={shown.page > 1 && (() => onPage(shown.page - 1))}
          onNext={shown.page < shown.pageCount && (() => onPage(shown.page + 1))}
        />
      )}
      {isAllShown && (
        <DialogCard
          className="SummaryHistory-sheet"
          shape="bottom"
          title={texts.history}
          closeLabel={workspaceTexts[language].close}
          closeOn={{ backdrop: true }}
          onClose={() => setIsAllShown(false)}
        >
          <SummaryEntries summaries={summaries} displayed={displayed} onSelect={selectFromAll} />
        </DialogCard>
      )}
    </Panel>
  );
}

type SummaryEntriesProps = Pick<SummaryHistoryProps, 'summaries' | 'displayed' | 'onSelect'>;

function SummaryEntries({ summaries, displayed, onSelect }: SummaryEntriesProps) {
  const { language } = useWorkspace();
  const texts = summariesCopy(language);
  return (
    <ul className="SummaryEntries">
      {summaries.map((summary) => (
        <li key={summary.id} className="SummaryEntries-item">
          <button
            type="button"
            className="SummaryEntries-entry"
            aria-current={summary === displayed || undefined}
            onClick={() => onSelect(summary.id)}
          >
            <span className="SummaryEntries-title Clamp">{summary.title}</span>
            <span className="SummaryEntries-facts">
              <span className="Truncate">
                {[formatShortDateTime(summary.created_at, language), summaryAuthorName(summary)]
                  .filter(Boolean)
                  .join(' · ')}
              </span>
              {summary === displayed && <Pill hue="blue">{texts.currentVersion}</Pill>}
            </span>
          </button>
        </li>
      ))}
    </ul>
  );
}
