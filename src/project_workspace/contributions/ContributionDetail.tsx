import { formatShortDateTime } from '../../foundation/format/dates';
import { MarkdownContent } from '../../foundation/markdown/MarkdownContent';
import type { Contribution } from '../../foundation/records/contribution';
import { IconButton } from '../../foundation/widgets/IconButton';
import { X } from '../../foundation/widgets/icons';
import { useWorkspace } from '../page/workspaceContext';
import { ContributionActions, type SettableStatus } from './ContributionActions';
import { ContributionDiscussion } from './ContributionDiscussion';
import { ContributionStatusMark, ContributionStatusPill } from './ContributionMarks';
import { contributionAuthorName, contributionShortId } from './contributionRules';
import { contributionsCopy } from './contributions.texts';
import type { Attempt } from './useAttempts';

type ContributionDetailProps = {
  contribution: Contribution;
  titleId: string;
  isPhone: boolean;
  /** Why the latest change failed. */
  failure: string | undefined;
  attempt: Attempt;
  onApprove: () => void;
  onStatus: (status: SettableStatus) => Promise<unknown>;
  onClose: () => void;
};

/** One contribution with its discussion. Key it by the contribution: nothing here is another's. */
export function ContributionDetail({
  contribution,
  titleId,
  isPhone,
  failure,
  attempt,
  onApprove,
  onStatus,
  onClose,
}: ContributionDetailProps) {
  const { project, language } = useWorkspace();
  const texts = contributionsCopy(language);
  const { id, title, body, status, created_at, updated_at } = contribution;
  const facts = [
    [texts.createdBy, contributionAuthorName(contribution)],
    [texts.project, project.name || '-'],
    [texts.createdAt, formatShortDateTime(created_at, language)],
    [texts.updatedAt, formatShortDateTime(updated_at, language)],
  ];
  return (
    <div className="ContributionDetail">
      <div className="ContributionDetail-bar">
        <ContributionStatusMark status={status} />
        <span className="ContributionDetail-id">{contributionShortId(id)}</span>
        <ContributionStatusPill {...{ status, texts }} />
        <IconButton icon={X} label={texts.hideDetail} onClick={onClose} />
      </div>
      <div className="ContributionDetail-scroll">
        <div className="ContributionDetail-top">
          <h3 className="ContributionDetail-title" id={titleId}>
            {title}
          </h3>
          <MarkdownContent content={body ?? ''} compact />
          <ContributionActions key={id} {...{ contribution, onApprove, onStatus }} />
        </div>
        <dl className="ContributionDetail-facts">
          {facts.map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
        <ContributionDiscussion {...{ contribution, isPhone, failure, attempt }} />
      </div>
    </div>
  );
}
