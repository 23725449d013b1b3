import { type ComponentProps, memo } from 'react';
import { MarkdownContent } from '../../../foundation/markdown/MarkdownContent';
import type { IssueComment as Comment } from '../../../foundation/records/issue';
import { useStore } from '../../../foundation/stores/Store';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Pencil, Trash2 } from '../../../foundation/widgets/icons';
import { MemberAvatars } from '../../widgets/MemberAvatars';
import { usePlan } from '../../state/PlanContext';
import { AttachFile } from '../attachments/AttachFile';
import { IssueAttachmentList } from '../attachments/IssueAttachmentList';
import { useAttachments } from '../attachments/useAttachments';
import { issueText } from '../texts/issueText';
import { PostCard } from '../widgets/PostCard';
import { type CommentDraft, isUncertain, isWritten } from './commentDrafts';
import type { Conversation } from './Conversation';

type IssueCommentProps = {
  comment: Comment;
  conversation: Conversation;
  onDelete: (comment: Comment) => void;
};

export const IssueComment = memo(function IssueComment({
  comment,
  conversation,
  onDelete,
}: IssueCommentProps) {
  const { userId, admin, language } = usePlan();
  const texts = issueText(language);
  const { items } = useStore(conversation.files);
  const attachments = useAttachments(conversation.files, comment.id);
  const { created_by: authorId, created_at: createdAt } = comment;
  const mentions = comment.mentioned_user_ids ?? [];
  const isOwn = authorId === userId;

  if (comment.deleted) {
    return (
      <PostCard authorId={authorId} createdAt={createdAt}>
        <p className="PostCard-none">{texts.deleted}</p>
      </PostCard>
    );
  }
  return (
    <PostCard
      authorId={authorId}
      createdAt={createdAt}
      actions={
        <>
          {isOwn && <AttachFile iconOnly attachments={attachments} />}
          {isOwn && (
            <CommentButton
              icon={Pencil}
              label={texts.edit}
              conversation={conversation}
              isBlocked={isWritten}
              onClick={() => conversation.edit(comment)}
            />
          )}
          {(isOwn || admin) && (
            <CommentButton
              icon={Trash2}
              label={texts.delete}
              conversation={conversation}
              isBlocked={isUncertain}
              onClick={() => onDelete(comment)}
            />
          )}
        </>
      }
    >
      <MarkdownContent content={comment.body ?? ''} />
      {mentions.length > 0 && (
        <p className="PostCard-mentions">
          {texts.mentions}
          <MemberAvatars ids={mentions} />
        </p>
      )}
      <IssueAttachmentList
        files={items?.filter(({ comment_id: id }) => id === comment.id) ?? []}
        attachments={attachments}
      />
    </PostCard>
  );
});

type CommentButtonProps = Pick<ComponentProps<typeof IconButton>, 'icon' | 'label' | 'onClick'> & {
  conversation: Conversation;
  /** By the comment being written. */
  isBlocked: (draft: CommentDraft) => boolean;
};

/** Apart from the comment, whose text need not be drawn anew when one begins to write. */
function CommentButton({ conversation, isBlocked, ...button }: CommentButtonProps) {
  const isBusy = useStore(conversation.state, (state) => state.isBusy);
  const isBlockedNow = useStore(conversation.draft, isBlocked);
  return <IconButton size="small" {...button} disabled={isBusy || isBlockedNow} />;
}
