import './planWidgets.css';
import { DialogCard, type DialogCardProps } from '../../foundation/widgets/dialogs/DialogCard';
import { kitTexts } from '../../foundation/widgets/kit.texts';

type WorkspaceModalProps = Pick<DialogCardProps, 'children' | 'top' | 'footer' | 'onSubmit'> & {
  title: string;
  /** Called by Escape, by a press on the backdrop and by the cross; never while busy. */
  onClose: () => void;
  busy?: boolean;
  language?: string;
};

/** A wide dialog over the project's own sheets and dialogs. */
export function WorkspaceModal({ language, ...card }: WorkspaceModalProps) {
  return (
    <DialogCard
      className="WorkspaceModal"
      level="workspace"
      {...card}
      aboveKeyboard
      closeLabel={kitTexts(language).close}
      closeOn={{ backdrop: true }}
      data-schedule-modal=""
    />
  );
}
