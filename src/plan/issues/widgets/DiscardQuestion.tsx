import { ConfirmDialog } from '../../../project_workspace/kit/ConfirmDialog';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';

type DiscardQuestionProps = { onCancel: () => void; onConfirm: () => void };

/** Asks before what was typed is thrown away. */
export function DiscardQuestion(answers: DiscardQuestionProps) {
  const { language } = usePlan();
  const texts = issueText(language);
  return (
    <ConfirmDialog
      {...answers}
      title={texts.discard}
      action={texts.discardAction}
      language={language}
    >
      {null}
    </ConfirmDialog>
  );
}
