import { useMemo, useState } from 'react';
import type { Issue, IssueComment as Comment } from '../../../foundation/records/issue';
import { useStore } from '../../../foundation/stores/Store';
import { Button } from '../../../foundation/widgets/Button';
import { Notice } from '../../../foundation/widgets/Notice';
import { ListSkeleton } from '../../../foundation/widgets/lists/ListSkeleton';
import { useOneAction } from '../../rules/useOneAction';
import { usePlan } from '../../state/PlanContext';
import { issueErrorMessage } from '../texts/issueErrorMessage';
import { issueText } from '../texts/issueText';
import { DeletionDialog } from '../widgets/DeletionDialog';
import type { Conversation } from './Conversation';
import { hasOlderEntries } from './ConversationPages';
import { IssueActivityEntry } from './IssueActivityEntry';
import { IssueComment } from './IssueComment';
import { IssueComposer } from './IssueComposer';
import { issueTimeline } from './issueTimeline';

type IssueConversationProps = { conversation: Conversation; issue: Issue };

/** What was said and done about an issue, and the comment being written. */
export function IssueConversation({ conversation, issue }: IssueConversationProps) {
  const { language } = usePlan();
  const texts = issueText(language);
  const entries = useStore(conversation.entries);
  const { comments, activity, isLoading } = entries;
  const timeline = useMemo(() => issueTimeline(comments, activity), [comments, activity]);
  const isBusy = useStore(conversation.state, (state) => state.isBusy);
  const older = useOneAction((failure) => issueErrorMessage(failure, language));
  const [doomed, setDoomed] = useState<Comment | null>(null);

  return (
    <section className="Thread" aria-label={texts.comments} aria-busy={isLoading}>
      {isLoading && <output className="VisuallyHidden">{texts.loading}</output>}
      {isLoading && timeline.length === 0 && <ListSkeleton rows={2} />}
      {hasOlderEntries(entries) && (
        <Button
          className="Thread-more"
          size="small"
          disabled={older.busy || isBusy || isLoading}
          onClick={() => void older.run(conversation.entries.loadOlder)}
        >
          {texts.loadMore}
        </Button>
      )}
      {older.error && <Notice tone="error">{older.error}</Notice>}
      {timeline.map(({ kind, entry }) =>
        kind === 'comment' ? (
          <IssueComment
            key={entry.id}
            comment={entry}
            conversation={conversation}
            onDelete={setDoomed}
          />
        ) : (
          <IssueActivityEntry key={entry.id} activity={entry} />
        ),
      )}
      <IssueComposer conversation={conversation} issue={issue} />
      {doomed && (
        <DeletionDialog
          title={texts.deleteComment}
          onDelete={() => conversation.remove(doomed)}
          onClose={() => setDoomed(null)}
        >
          {texts.deleteHint}
        </DeletionDialog>
      )}
    </section>
  );
}
