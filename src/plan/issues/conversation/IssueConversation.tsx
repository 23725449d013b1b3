import { useMemo, useState } from 'react';
import type { Issue, IssueComment as Comment } from '../../../foundation/records/issue';
import { useStore } from '../../../foundation/stores/Store';
import { Button } from '../../../foundation/widgets/Button';
import { Notice } from '../../../foundation/widgets/Notice';
import { ConfirmDialog } from '../../../foundation/widgets/dialogs/ConfirmDialog';
import { ListSkeleton } from '../../../foundation/widgets/lists/ListSkeleton';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';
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
  const { isBusy, problem, isAboutOlder } = useStore(conversation.state);
  const [doomed, setDoomed] = useState<Comment | null>(null);

  return (
    <section className="Thread" aria-label={texts.comments} aria-busy={isLoading}>
      {isLoading && <output className="VisuallyHidden">{texts.loading}</output>}
      {isLoading && timeline.length === 0 && <ListSkeleton rows={2} />}
      {hasOlderEntries(entries) && (
        <Button
          className="Thread-more"
          size="small"
          disabled={isBusy || isLoading}
          onClick={() => void conversation.loadOlderConversation()}
        >
          {texts.loadMore}
        </Button>
      )}
      {isAboutOlder && problem && <Notice tone="error">{texts[problem]}</Notice>}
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
        <DeleteComment
          comment={doomed}
          conversation={conversation}
          onClose={() => setDoomed(null)}
        />
      )}
    </section>
  );
}

type DeleteCommentProps = { comment: Comment; conversation: Conversation; onClose: () => void };

function DeleteComment({ comment, conversation, onClose }: DeleteCommentProps) {
  const { language } = usePlan();
  const texts = issueText(language);
  const { isBusy, problem } = useStore(conversation.state);

  async function remove() {
    if (await conversation.remove(comment)) onClose();
  }

  return (
    <ConfirmDialog
      title={texts.deleteComment}
      action={texts.delete}
      busy={isBusy}
      onCancel={onClose}
      onConfirm={() => void remove()}
    >
      {texts.deleteHint}
      {problem && <Notice tone="error">{texts[problem]}</Notice>}
    </ConfirmDialog>
  );
}
