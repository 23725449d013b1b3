import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Sparkles } from '../../foundation/widgets/icons';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';

/** Lets the server write a new version of the plan. The one thing to do while there is none. */
export function CreateScheduleButton({ isFirst = false }: { isFirst?: boolean }) {
  const { generation, admin, language } = usePlan();
  const texts = scheduleCopy(language);
  const isGenerating = useStore(generation.generating);
  return (
    <Button
      variant={isFirst ? 'primary' : 'secondary'}
      icon={Sparkles}
      disabled={!admin}
      busy={isGenerating}
      onClick={() => generation.open()}
    >
      {isGenerating ? texts.generating : texts.create}
    </Button>
  );
}
