import { ConfirmCard } from '../../foundation/widgets/ConfirmCard';
import { useWorkspace } from '../page/workspaceContext';
import { membersTexts } from './ProjectMembersTab.texts';
import { useMemberPerson } from './useMemberPerson';

type RemoveMemberConfirmProps = {
  userId: string;
  onCancel: () => void;
  onConfirm: () => void;
};

/** Asks in Vietnamese, whatever language the rest is in. */
export function RemoveMemberConfirm({ userId, onCancel, onConfirm }: RemoveMemberConfirmProps) {
  const { language } = useWorkspace();
  const { name } = useMemberPerson(userId);
  return (
    <ConfirmCard
      title={membersTexts[language].removeMember}
      closeOn={{ backdrop: true }}
      onBack={onCancel}
      cancelLabel="Hủy"
      confirmLabel="Xác nhận xóa"
      onCancel={onCancel}
      onConfirm={onConfirm}
    >
      <p lang="vi">
        Bạn có chắc chắn muốn xóa <strong>{name}</strong> khỏi dự&nbsp;án?
      </p>
    </ConfirmCard>
  );
}
