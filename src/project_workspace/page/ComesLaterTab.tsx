import { EmptyState } from '../../foundation/widgets/EmptyState';
import { Clock } from '../../foundation/widgets/icons';
import { workspaceStateTexts } from './ProjectWorkspaceStates.texts';
import { useWorkspace } from './workspaceContext';

/** In place of a tab that is still to come. */
export function ComesLaterTab() {
  const { language } = useWorkspace();
  return <EmptyState icon={Clock} title={workspaceStateTexts[language].comesLater} />;
}
