import { MarkdownContent } from '../../../foundation/markdown/MarkdownContent';
import type { Issue } from '../../../foundation/records/issue';
import { useStore } from '../../../foundation/stores/Store';
import { Button } from '../../../foundation/widgets/Button';
import { usePlan } from '../../state/PlanContext';
import { IssueAttachmentList } from '../attachments/IssueAttachmentList';
import { useAttachments } from '../attachments/useAttachments';
import { issueText } from '../texts/issueText';
import { PostCard } from '../widgets/PostCard';
import { issueDescriptionTexts } from './IssueDescription.texts';
import type { IssueDesk } from './IssueDesk';

type IssueDescriptionProps = { desk: IssueDesk; issue: Issue };

/** What the issue is about, with its own files. */
export function IssueDescription({ desk, issue }: IssueDescriptionProps) {
  const { language } = usePlan();
  const texts = issueText(language);
  const { items, total, isLoading } = useStore(desk.files);
  const attachments = useAttachments(desk.files);

  return (
    <PostCard authorId={issue.created_by}>
      {issue.body ? (
        <MarkdownContent content={issue.body} />
      ) : (
        <p className="PostCard-none">{issueDescriptionTexts[language].noDescription}</p>
      )}
      <IssueAttachmentList
        files={items?.filter((file) => !file.comment_id) ?? []}
        attachments={attachments}
        allowUpload
      />
      {items && items.length < total && (
        <Button
          className="PostCard-more"
          size="small"
          busy={isLoading}
          onClick={() => void desk.files.loadMore()}
        >
          {`${texts.loadMore} · ${texts.files}`}
        </Button>
      )}
    </PostCard>
  );
}
