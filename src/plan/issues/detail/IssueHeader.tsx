import type { Issue } from '../../../foundation/records/issue';
import { Button } from '../../../foundation/widgets/Button';
import { Pencil } from '../../../foundation/widgets/icons';
import { formatWorkspaceDate } from '../../dates/formatWorkspaceDate';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';
import { IssueStateBadge } from '../widgets/IssueStateBadge';
import { usePerson } from '../widgets/usePerson';

type IssueHeaderProps = { issue: Issue; onEdit: () => void };

export function IssueHeader({ issue, onEdit }: IssueHeaderProps) {
  const { language } = usePlan();
  const texts = issueText(language);
  const facts = [
    usePerson()(issue.created_by).name,
    formatWorkspaceDate(issue.created_at, language),
    `${issue.comment_count} ${texts.comments}`,
  ];
  return (
    <header className="IssueHeader">
      <h2 className="IssueHeader-title" tabIndex={-1}>
        <span>{issue.title}</span> <span className="IssueHeader-number">#{issue.number}</span>
      </h2>
      {issue.can_edit && (
        <Button size="small" icon={Pencil} onClick={onEdit}>
          {texts.edit}
        </Button>
      )}
      <p className="IssueHeader-facts">
        <IssueStateBadge state={issue.state} />
        <span>{facts.join(' · ')}</span>
      </p>
    </header>
  );
}
