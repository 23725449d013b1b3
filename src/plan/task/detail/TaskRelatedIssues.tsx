import { projectPath } from '../../../foundation/api/paths';
import { useEffect, useState } from 'react';
import type { Issue } from '../../../foundation/records/issue';
import { useStore } from '../../../foundation/stores/Store';
import { Button } from '../../../foundation/widgets/Button';
import { Notice } from '../../../foundation/widgets/Notice';
import { Pill } from '../../../foundation/widgets/Pill';
import { usePlan } from '../../state/PlanContext';
import { EntryPages } from '../../rules/EntryPages';
import { relatedIssuesTexts } from './TaskRelatedIssues.texts';

/** The issues of a task, ten at a time. Key it by the task. */
export function TaskRelatedIssues({ taskId }: { taskId: string }) {
  const { plan, projectId, language } = usePlan();
  const texts = relatedIssuesTexts[language];
  const [issues] = useState(
    () =>
      new EntryPages<Issue>(`${projectPath(projectId)}/issues`, {
        task_id: taskId,
        state: 'all',
        limit: 10,
      }),
  );
  useEffect(() => void issues.load({ keep: true }), [issues]);
  const { items, total, isLoading, failure } = useStore(issues);

  return (
    <section className="TaskDetail-part">
      <h3 className="TaskDetail-heading">{texts.title}</h3>
      {items?.map(({ id, number, title, state }) => (
        <button key={id} type="button" className="IssueLink" onClick={() => plan.openIssue(id)}>
          <span className="IssueLink-number">#{number}</span>
          <span className="IssueLink-title">{title}</span>
          <Pill hue={state === 'open' ? 'green' : 'violet'}>{texts[state]}</Pill>
        </button>
      ))}
      {items?.length === 0 && <p className="TaskDetail-note">{texts.empty}</p>}
      {isLoading && !items && <p className="TaskDetail-note">{texts.loading}</p>}
      {failure !== null && (
        <Notice tone="error" action={{ label: texts.retry, onClick: () => void issues.loadMore() }}>
          {texts.error}
        </Notice>
      )}
      {items && items.length < total && !failure && (
        <Button
          className="TaskDetail-more"
          variant="ghost"
          size="small"
          busy={isLoading}
          onClick={() => void issues.loadMore()}
        >
          {isLoading ? texts.loading : texts.more}
        </Button>
      )}
    </section>
  );
}
