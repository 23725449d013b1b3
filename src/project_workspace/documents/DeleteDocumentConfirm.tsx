/*
 * Asks for confirmation before a document is deleted, in the reader's language. It keeps no state:
 * the caller passes in the progress and the error and gets the answer through the two callbacks,
 * so closing the card is also the caller's task.
 */
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { Trash2 } from '../../foundation/widgets/icons';

const en = {
  title: 'Delete document',
  // A function, since the name stands at a different place in the sentence in each language.
  question: (name: string) =>
    `Are you sure you want to delete "${name}"? This action cannot be undone.`,
  cancel: 'Cancel',
  delete: 'Delete',
  deleting: 'Deleting...',
};

/**
 * Typed after the English texts, so a key missing here fails to compile.
 */
const ja: typeof en = {
  title: '資料を削除',
  question: (name) => `「${name}」を削除しますか？この操作は元に戻せません。`,
  cancel: 'キャンセル',
  delete: '削除',
  deleting: '削除中...',
};

const vi: typeof en = {
  title: 'Xóa tài liệu',
  question: (name) => `Bạn có chắc muốn xóa "${name}" không? Hành động này không thể hoàn tác.`,
  cancel: 'Hủy',
  delete: 'Xóa',
  deleting: 'Đang xóa...',
};

const texts: Texts<typeof en> = { en, ja, vi };

type DeleteDocumentConfirmProps = {
  /** Missing when a colleague has deleted it meanwhile. */
  name: string | undefined;
  language: UiLanguage;
  isDeleting: boolean;
  error: string;
  onCancel: () => void;
  onConfirm: () => void;
};

/**
 * The default name steps in only for undefined, and is the same English word in all three
 * languages. An empty error becomes null before it reaches the card.
 */
export function DeleteDocumentConfirm({
  name = 'document',
  language,
  isDeleting,
  error,
  onCancel,
  onConfirm,
}: DeleteDocumentConfirmProps) {
  const { title, question, cancel, delete: confirm, deleting } = texts[language];
  return (
    <ConfirmCard
      title={title}
      badge={
        <span className="FileBadge" data-hue="red">
          <Trash2 size={18} aria-hidden />
        </span>
      }
      closeOn={{ backdrop: true }}
      busy={isDeleting}
      error={error || null}
      cancelLabel={cancel}
      confirmLabel={isDeleting ? deleting : confirm}
      onCancel={onCancel}
      onConfirm={onConfirm}
    >
      {question(name)}
    </ConfirmCard>
  );
}
