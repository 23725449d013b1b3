/*
 * Asks whether a member should really be removed, naming the person between the two halves of the
 * translated question. It neither removes anybody nor closes itself: both answers go to the
 * caller, who stops drawing it. A click on the backdrop is allowed as a way to close.
 */
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { useWorkspace } from '../page/workspaceContext';
import { membersTexts } from './ProjectMembersTab.texts';
import { removeMemberTexts } from './RemoveMemberConfirm.texts';
import { useMemberPerson } from './useMemberPerson';

type RemoveMemberConfirmProps = {
  userId: string;
  onCancel: () => void;
  onConfirm: () => void;
};

export function RemoveMemberConfirm({ userId, onCancel, onConfirm }: RemoveMemberConfirmProps) {
  const { language } = useWorkspace();
  const { question, cancel, confirm } = removeMemberTexts[language];
  const { name } = useMemberPerson(userId);
  return (
    <ConfirmCard
      title={membersTexts[language].removeMember}
      closeOn={{ backdrop: true }}
      cancelLabel={cancel}
      confirmLabel={confirm}
      onCancel={onCancel}
      onConfirm={onConfirm}
    >
      <p>
        {question[0]}
        <strong>{name}</strong>
        {question[1]}
      </p>
    </ConfirmCard>
  );
}
