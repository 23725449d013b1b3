import { useStore } from '../../../foundation/stores/Store';
import { Notice } from '../../../foundation/widgets/Notice';
import { usePlan } from '../../state/PlanContext';
import { issueErrorMessage } from '../texts/issueErrorMessage';
import { issueText } from '../texts/issueText';

type CatalogFailureProps = {
  /** Tasks can be chosen, too. */
  withTasks?: boolean;
};

/** Why there is less to choose from. Without milestones, labels or tasks, lists and forms still work. */
export function CatalogFailure({ withTasks = false }: CatalogFailureProps) {
  const { lists, catalogs, language } = usePlan();
  const { taskOptions } = lists;
  const failure = useStore(catalogs, (state) => state.failure);
  const areTasksMissing = useStore(taskOptions.hasFailed) && withTasks;
  const texts = issueText(language);
  if (!failure && !areTasksMissing) return null;

  function retry() {
    void catalogs.loadIssueCatalogs();
    if (withTasks) void taskOptions.loadIssueTaskOptions();
  }
  return (
    <Notice tone="error" action={{ label: texts.retry, onClick: retry }}>
      {failure ? issueErrorMessage(failure, language) : texts.error}
    </Notice>
  );
}
