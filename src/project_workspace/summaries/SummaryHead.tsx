import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { Button } from '../../foundation/widgets/Button';
import { Sparkles } from '../../foundation/widgets/icons';
import { Panel } from '../../foundation/widgets/Panel';
import { useWorkspace } from '../page/workspaceContext';
import { PermissionsHint } from '../page/PermissionsHint';
import { summariesCopy } from './summaries.texts';
import { ProjectFigures } from './SummaryFigures';

type SummaryHeadProps = {
  displayed: ProjectSummary | undefined;
  isPhone: boolean;
  isGenerating: boolean;
  onCreate: () => void;
};

/** What the tab is for, and the way to a new summary. */
export function SummaryHead({ displayed, isPhone, isGenerating, onCreate }: SummaryHeadProps) {
  const { language, isOwnerOrAdmin } = useWorkspace();
  const texts = summariesCopy(language);
  return (
    <Panel
      className="SummaryHead"
      title={texts.summaryTitle}
      subtitle={texts.summaryDescription}
      action={
        <Button
          variant="primary"
          icon={Sparkles}
          busy={isGenerating}
          disabled={!isOwnerOrAdmin}
          onClick={onCreate}
        >
          {isGenerating ? texts.generating : texts.summaryAction}
        </Button>
      }
    >
      <PermissionsHint />
      {isPhone && <ProjectFigures summary={displayed} />}
    </Panel>
  );
}
