/*
 * Asks whether one skill should be taken from a member, and stays on screen while that is saved.
 * The caller owns the request and the saving state; isSaving makes the card busy and changes the
 * confirm label. Closing is also up to the caller, after cancelling or once the save has ended.
 */
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { useWorkspace } from '../page/workspaceContext';
import { removeSkillTexts } from './RemoveSkillConfirm.texts';
import { useMemberPerson } from './useMemberPerson';

type RemoveSkillConfirmProps = {
  userId: string;
  tag: string;
  /** This member's skills are being saved. */
  isSaving: boolean;
  onCancel: () => void;
  onConfirm: () => void;
};

export function RemoveSkillConfirm({
  userId,
  tag,
  isSaving,
  onCancel,
  onConfirm,
}: RemoveSkillConfirmProps) {
  const { language } = useWorkspace();
  const { name } = useMemberPerson(userId);
  const texts = removeSkillTexts[language];
  return (
    <ConfirmCard
      title={texts.title}
      closeOn={{ backdrop: true }}
      busy={isSaving}
      cancelLabel={texts.cancel}
      confirmLabel={isSaving ? texts.deleting : texts.action}
      onCancel={onCancel}
      onConfirm={onConfirm}
    >
      {texts.description(tag, name)}
    </ConfirmCard>
  );
}
