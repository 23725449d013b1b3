import type { IssueMilestone } from '../../../foundation/records/issue';
import { ProgressBar } from '../../../foundation/widgets/ProgressBar';
import { formatWorkspaceDate } from '../../dates/formatWorkspaceDate';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';
import { milestoneProgress } from './catalogRules';

/** How many issues of a milestone are closed, and by when all shall be. */
export function MilestoneProgress({ milestone }: { milestone: IssueMilestone }) {
  const { language } = usePlan();
  const { resolved_count: resolved, total_count: total, due_at: dueAt } = milestone;
  const percent = milestoneProgress(milestone);
  const counts = `${issueText(language).resolved}: ${resolved}/${total} · ${percent}%`;
  return (
    <div className="MilestoneProgress">
      <ProgressBar percent={percent} hue="violet" />
      <p>{dueAt ? `${counts} · ${formatWorkspaceDate(dueAt, language, true)}` : counts}</p>
    </div>
  );
}
