import { memo } from 'react';
import { MarkdownContent } from '../../../foundation/markdown/MarkdownContent';
import type { IssueComment as Comment } from '../../../foundation/records/issue';
import { useStore } from '../../../foundation/stores/Store';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Pencil, Trash2 } from '../../../foundation/widgets/icons';
import { MemberAvatars } from '../../../project_workspace/kit/MemberAvatars';
import { usePlan } from '../../state/PlanContext';
import { AttachFile } from '../attachments/AttachFile';
import { IssueAttachmentList } from '../attachments/IssueAttachmentList';
import type { IssueFiles } from '../attachments/IssueFiles';
import { useAttachments } from '../attachments/useAttachments';
import { issueText } from '../texts/issueText';
import { PostCard } from '../widgets/PostCard';
import { isUncertain, isWritten } from './commentDrafts';
import type { Conversation } from './Conversation';

type IssueCommentProps = {
  comment: Comment;
  conversation: Conversation;
  files: IssueFiles;
  onFilesChanged: () => Promise<void>;
  onDelete: (comment: Comment) => void;
};

export const IssueComment = memo(function IssueComment({
  comment,
  conversation,
  files,
  onFilesChanged,
  onDelete,
}: IssueCommentProps) {
  const { userId, admin, members, language } = usePlan();
  const texts = issueText(language);
  const { items } = useStore(files);
  const isOwn = comment.created_by === userId;
  const attachments = useAttachments({
    path: files.path,
    commentId: comment.id,
    onChanged: onFilesChanged,
  });
  const { created_by: authorId, created_at: createdAt, mentioned_user_ids: mentions } = comment;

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
          {isOwn && <EditButton comment={comment} conversation={conversation} />}
          {(isOwn || admin) && (
            <DeleteButton conversation={conversation} onClick={() => onDelete(comment)} />
          )}
        </>
      }
    >
      <MarkdownContent content={comment.body} />
      {mentions.length > 0 && (
        <p className="PostCard-mentions">
          {texts.mentions}
          <MemberAvatars ids={mentions} members={members} language={language} />
        </p>
      )}
      <IssueAttachmentList
        files={items.filter(({ comment_id: id }) => id === comment.id)}
        attachments={attachments}
      />
    </PostCard>
  );
});

/** Apart from the comment, whose text need not be drawn anew when one begins to write. */
function EditButton({
  comment,
  conversation,
}: Pick<IssueCommentProps, 'comment' | 'conversation'>) {
  const { language } = usePlan();
  const { isBusy } = useStore(conversation.state);
  const isWriting = useStore(conversation.draft, isWritten);
  return (
    <IconButton
      size="small"
      icon={Pencil}
      label={issueText(language).edit}
      disabled={isBusy || isWriting}
      onClick={() => conversation.edit(comment)}
    />
  );
}

type DeleteButtonProps = { conversation: Conversation; onClick: () => void };

function DeleteButton({ conversation, onClick }: DeleteButtonProps) {
  const { language } = usePlan();
  const { isBusy } = useStore(conversation.state);
  const isLocked = useStore(conversation.draft, isUncertain);
  return (
    <IconButton
      size="small"
      icon={Trash2}
      label={issueText(language).delete}
      disabled={isBusy || isLocked}
      onClick={onClick}
    />
  );
}
