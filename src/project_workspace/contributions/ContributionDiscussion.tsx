import { useId, useState } from 'react';
import { useServerList } from '../../foundation/lists/useServerList';
import type {
  Contribution,
  ContributionAttachment,
  ContributionComment,
} from '../../foundation/records/contribution';
import { Notice } from '../../foundation/widgets/Notice';
import { Pill } from '../../foundation/widgets/Pill';
import { Tabs } from '../../foundation/widgets/Tabs';
import { useWorkspace } from '../page/workspaceContext';
import { CommentForm } from './CommentForm';
import { ContributionCommentItem } from './ContributionCommentItem';
import { AttachedFile } from './ContributionMarks';
import {
  addContributionComment,
  contributionPath,
  deleteContributionComment,
} from './contributionRequests';
import { canDeleteComment } from './contributionRules';
import { contributionsCopy } from './contributions.texts';
import { DetailList } from './DetailList';
import type { Attempt } from './useAttempts';

type ContributionDetailTab = 'comments' | 'attachments';

type ContributionDiscussionProps = {
  contribution: Contribution;
  /** There the comments have no tab beside them. */
  isPhone: boolean;
  failure: string | undefined;
  attempt: Attempt;
};

/** What was said about a contribution, and the files that came with it. */
export function ContributionDiscussion({
  contribution,
  isPhone,
  failure,
  attempt,
}: ContributionDiscussionProps) {
  const { project, language, userId, isOwnerOrAdmin } = useWorkspace();
  const texts = contributionsCopy(language);
  const { id, comment_count, attachment_count } = contribution;
  const address = { projectId: project.id, contributionId: id };
  const comments = useServerList<ContributionComment>(contributionPath(address, 'comments'));
  const attachments = useServerList<ContributionAttachment>(
    contributionPath(address, 'attachments'),
  );
  const [chosenTab, setTab] = useState<ContributionDetailTab>('comments');
  const tab = isPhone ? 'comments' : chosenTab;
  const panelId = useId();
  const [sentId, setSentId] = useState('');
  const [deletingId, setDeletingId] = useState('');

  const sendComment = (text: string) =>
    attempt(id, async () => setSentId((await addContributionComment(address, text)).id));

  async function deleteComment(commentId: string) {
    if (deletingId) return;
    setDeletingId(commentId);
    await attempt(id, () => deleteContributionComment(address, commentId));
    setDeletingId('');
  }

  const tabs = [
    { value: 'comments', label: texts.comments, count: comments.items?.length ?? comment_count },
    {
      value: 'attachments',
      label: texts.attachments,
      count: attachments.items?.length ?? attachment_count,
    },
  ] as const;

  return (
    <>
      <Tabs
        label={contribution.title}
        value={tab}
        tabs={isPhone ? tabs.slice(0, 1) : tabs}
        onChange={setTab}
        panelId={panelId}
      />
      <div id={panelId} role="tabpanel" aria-label={texts[tab]}>
        {tab === 'comments' ? (
          <DetailList list={comments} expected={comment_count} emptyText={texts.noComments}>
            {(comment) => (
              <ContributionCommentItem
                comment={comment}
                language={language}
                isJustSent={comment.id === sentId}
                isDeleting={comment.id === deletingId}
                onDelete={
                  canDeleteComment(comment, contribution, { userId, isOwnerOrAdmin }) &&
                  (() => void deleteComment(comment.id))
                }
              />
            )}
          </DetailList>
        ) : (
          <DetailList
            list={attachments}
            expected={attachment_count}
            emptyText={texts.noAttachments}
          >
            {(file) => (
              <AttachedFile file={file}>
                {file.added_to_project_document_id ? (
                  <Pill hue="green">{texts.addedToDocuments}</Pill>
                ) : (
                  <Pill>{texts.notAdded}</Pill>
                )}
              </AttachedFile>
            )}
          </DetailList>
        )}
      </div>
      <div className="ContributionDiscussion-foot">
        {failure && <Notice tone="error">{failure}</Notice>}
        {tab === 'comments' && (
          <CommentForm draftId={`${project.id}/${id}`} texts={texts} onSend={sendComment} />
        )}
      </div>
    </>
  );
}
