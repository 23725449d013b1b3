import { formatShortDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { MarkdownContent } from '../../foundation/markdown/MarkdownContent';
import type { ContributionComment } from '../../foundation/records/contribution';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Trash2 } from '../../foundation/widgets/icons';
import { AuthorBadge } from './ContributionMarks';
import { contributionAuthorName } from './contributionRules';
import { contributionsCopy } from './contributions.texts';

type ContributionCommentItemProps = {
  comment: ContributionComment;
  language: UiLanguage;
  /** Brings it into view. */
  isJustSent: boolean;
  isDeleting: boolean;
  /** Only for those who may. */
  onDelete: false | (() => void);
};

const reveal = (item: HTMLElement | null) => item?.scrollIntoView({ block: 'nearest' });

export function ContributionCommentItem({
  comment,
  language,
  isJustSent,
  isDeleting,
  onDelete,
}: ContributionCommentItemProps) {
  const author = contributionAuthorName(comment);
  return (
    <article className="ContributionCommentItem" ref={isJustSent ? reveal : undefined}>
      <AuthorBadge name={author} />
      <div className="ContributionCommentItem-head">
        <span className="ContributionCommentItem-author">{author}</span>
        <time dateTime={comment.created_at}>
          {formatShortDateTime(comment.created_at, language)}
        </time>
        {onDelete && (
          <IconButton
            className="ContributionCommentItem-delete"
            size="small"
            icon={Trash2}
            label={contributionsCopy(language).deleteComment}
            busy={isDeleting}
            onClick={onDelete}
          />
        )}
      </div>
      <MarkdownContent content={comment.body ?? ''} compact />
    </article>
  );
}
