import { useEffect, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import { useRouter } from '../../foundation/navigation/useRouter';
import { forgetProject } from '../../foundation/stores/projectRecords';
import { ConfirmCard } from '../../foundation/widgets/ConfirmCard';
import { Trash2 } from '../../foundation/widgets/icons';
import { kitTexts } from '../kit/kit.texts';
import { useWorkspace } from '../page/workspaceContext';
import { deletionTexts } from './deletion.texts';

const noticeShownMs = 6500;

/** Asks once more, then deletes the project and leaves its page. */
export function DeleteProjectDialog({ onClose }: { onClose: () => void }) {
  const { project, language, notices } = useWorkspace();
  const router = useRouter();
  const [isDeleting, setIsDeleting] = useState(false);
  const [isDeleted, setIsDeleted] = useState(false);
  const texts = deletionTexts[language];

  // Not before the next page is there, for without its project this one would blink; but at once when
  // the user turns back before that.
  useEffect(() => {
    if (!isDeleted) return;
    const forget = () => forgetProject(project.id);
    window.addEventListener('popstate', forget);
    return () => {
      window.removeEventListener('popstate', forget);
      forget();
    };
  }, [isDeleted, project.id]);

  async function confirm() {
    setIsDeleting(true);
    try {
      await apiClient.delete(`/api/v1/projects/${project.id}`);
      setIsDeleted(true);
      router.push('/dashboard');
    } catch (error) {
      notices.show('warning', detailText(error, 'Could not delete project.'), noticeShownMs);
      onClose();
    }
  }

  return (
    <ConfirmCard
      title={
        <span className="DeleteProjectDialog-title">
          <Trash2 size={20} aria-hidden />
          {texts.settingsDeleteConfirmTitle}
        </span>
      }
      cancelLabel={kitTexts(language).cancel}
      confirmLabel={texts.settingsDeleteConfirmAction}
      busy={isDeleting}
      onBack={onClose}
      onCancel={onClose}
      onConfirm={() => void confirm()}
    >
      {texts.settingsDeleteConfirmDesc}
    </ConfirmCard>
  );
}
