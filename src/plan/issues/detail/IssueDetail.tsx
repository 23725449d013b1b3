import '../../../styles/planIssuePage.css';
import { useEffect, useState } from 'react';
import { useStore } from '../../../foundation/stores/Store';
import { Button } from '../../../foundation/widgets/Button';
import { ArrowLeft } from '../../../foundation/widgets/icons';
import { Notice } from '../../../foundation/widgets/Notice';
import { ListSkeleton } from '../../../project_workspace/kit/ListSkeleton';
import { usePlan } from '../../state/PlanContext';
import { isWritten } from '../conversation/commentDrafts';
import { IssueConversation } from '../conversation/IssueConversation';
import { IssueEditor } from '../editor/IssueEditor';
import { useIssueLists } from '../lists/IssueListsContext';
import { issueText } from '../texts/issueText';
import { DiscardQuestion } from '../../../project_workspace/kit/DiscardQuestion';
import { IssueDescription } from './IssueDescription';
import { IssueDesk } from './IssueDesk';
import { IssueHeader } from './IssueHeader';
import { IssueSidebar } from './IssueSidebar';
import { OriginalHandoff } from './OriginalHandoff';

type IssueDetailProps = {
  issueId: string;
  /** Back to the list. */
  onBack: () => void;
};

/** The page of one issue. Key it by the issue. */
export function IssueDetail({ issueId, onBack }: IssueDetailProps) {
  const { plan, language } = usePlan();
  const lists = useIssueLists();
  const texts = issueText(language);
  const [desk] = useState(() => new IssueDesk({ issueId, plan, lists }));
  useEffect(() => desk.open(), [desk]);
  const issue = useStore(desk.issue);
  const { isLoading, problem } = useStore(desk.state);
  const [isEditing, setEditing] = useState(false);
  /** What the user wants to do in spite of a comment that is not posted yet. */
  const [wish, setWish] = useState<{ fulfil: () => void } | null>(null);

  function leave(fulfil: () => void) {
    if (isWritten(desk.conversation.draft.getSnapshot())) setWish({ fulfil });
    else fulfil();
  }

  function discardAndLeave() {
    setWish(null);
    desk.conversation.discard();
    wish?.fulfil();
  }

  const edit = () => setEditing(true);

  return (
    <div className="IssuePage">
      <Button
        className="IssuePage-back"
        size="small"
        variant="ghost"
        icon={ArrowLeft}
        onClick={() => leave(onBack)}
      >
        {texts.back}
      </Button>
      {issue && <IssueHeader issue={issue} onEdit={edit} />}
      {!issue && isLoading && (
        <div className="IssuePage-wide">
          <output className="VisuallyHidden">{texts.loading}</output>
          <ListSkeleton />
        </div>
      )}
      {(problem || (!issue && !isLoading)) && (
        <Notice
          tone="error"
          className="IssuePage-wide"
          action={{ label: issue ? texts.refresh : texts.retry, onClick: desk.reload }}
        >
          {texts[problem ?? 'missing']}
        </Notice>
      )}
      {issue && (
        <>
          <div className="IssuePage-main">
            <IssueDescription desk={desk} issue={issue} />
            {issue.source_transition && <OriginalHandoff transition={issue.source_transition} />}
            <IssueConversation
              conversation={desk.conversation}
              issue={issue}
              files={desk.files}
              areColumnsDirty={desk.areColumnsDirty}
              onFilesChanged={desk.loadFiles}
            />
          </div>
          <IssueSidebar desk={desk} issue={issue} onEdit={edit} leave={leave} />
        </>
      )}
      {issue && isEditing && (
        <IssueEditor
          issue={issue}
          onSaved={(saved) => {
            setEditing(false);
            desk.takeSaved(saved);
          }}
          onClose={() => setEditing(false)}
        />
      )}
      {wish && (
        <DiscardQuestion
          language={language}
          onCancel={() => setWish(null)}
          onConfirm={discardAndLeave}
        />
      )}
    </div>
  );
}
