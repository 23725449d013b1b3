import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  previewLabel: 'Presentation preview',
  saveDesign: 'Save',
  savingDesign: 'Saving...',
  unsavedDesign: 'Unsaved changes',
  savedChanges: 'Saved',
  saveError: 'Could not save the presentation.',
  unsavedTitle: 'Save changes before closing?',
  unsavedDescription:
    'This presentation has unsaved changes. Save them before closing or close without saving.',
  saveAndClose: 'Save and close',
  closeWithoutSaving: 'Do not save',
  keepEditing: 'Keep editing',
  addSlideTitle: 'Add slide',
  addSlideDescription: 'Choose the template to insert immediately after the current slide.',
  addSlideAfter: 'Insert position',
  addSlideStyle: 'Slide template',
  addSlideCancel: 'Cancel',
  addSlideConfirm: 'Add slide',
  addingSlide: 'Adding...',
  addSlideError: 'Could not add the slide.',
  deleteSlideTitle: 'Delete this slide?',
  deleteSlideDescription:
    'Only this slide will be removed from the presentation. The presentation itself will remain. This action cannot be undone.',
  deleteSlideCancel: 'Cancel',
  deleteSlideConfirm: 'Delete slide',
  deletingSlide: 'Deleting...',
  deleteSlideError: 'Could not delete the slide.',
  lostTextTitle: 'Your text was not saved',
  lostTextDescription:
    'The slide or item was deleted, or you left the page, while you were writing. Copy the text if you still need it.',
  copyLostText: 'Copy text',
};

const ja: typeof en = {
  previewLabel: 'Presentation Preview',
  saveDesign: '保存',
  savingDesign: '保存中...',
  unsavedDesign: '未保存の変更',
  savedChanges: '保存済み',
  saveError: 'Presentationを保存できませんでした。',
  unsavedTitle: '変更を保存しますか？',
  unsavedDescription: 'このPresentationには未保存の変更があります。閉じる前に保存できます。',
  saveAndClose: '保存して閉じる',
  closeWithoutSaving: '保存せずに閉じる',
  keepEditing: '編集を続ける',
  addSlideTitle: 'スライドを追加',
  addSlideDescription: '現在のスライドの直後に追加するテンプレートを選択してください。',
  addSlideAfter: '追加位置',
  addSlideStyle: 'スライドテンプレート',
  addSlideCancel: 'キャンセル',
  addSlideConfirm: '追加',
  addingSlide: '追加中...',
  addSlideError: 'スライドを追加できませんでした。',
  deleteSlideTitle: 'スライドを削除しますか？',
  deleteSlideDescription:
    'このスライドだけがPresentationから削除されます。Presentation自体は残ります。この操作は元に戻せません。',
  deleteSlideCancel: 'キャンセル',
  deleteSlideConfirm: '削除',
  deletingSlide: '削除中...',
  deleteSlideError: 'スライドを削除できませんでした。',
  lostTextTitle: '入力した内容は保存されていません',
  lostTextDescription:
    '入力中にスライドまたは項目が削除されたか、ページを離れました。必要な場合は、内容をコピーしてください。',
  copyLostText: '内容をコピー',
};

const vi: typeof en = {
  previewLabel: 'Xem trước presentation',
  saveDesign: 'Lưu',
  savingDesign: 'Đang lưu...',
  unsavedDesign: 'Chưa lưu',
  savedChanges: 'Đã lưu',
  saveError: 'Không lưu được presentation.',
  unsavedTitle: 'Lưu thay đổi trước khi đóng?',
  unsavedDescription:
    'Presentation đang có dữ liệu chưa được lưu. Bạn có thể lưu trước khi đóng hoặc đóng mà không lưu.',
  saveAndClose: 'Lưu và đóng',
  closeWithoutSaving: 'Không lưu',
  keepEditing: 'Tiếp tục chỉnh sửa',
  addSlideTitle: 'Thêm slide',
  addSlideDescription: 'Chọn template sẽ được chèn ngay sau slide đang chỉnh.',
  addSlideAfter: 'Vị trí chèn',
  addSlideStyle: 'Template slide',
  addSlideCancel: 'Hủy',
  addSlideConfirm: 'Thêm slide',
  addingSlide: 'Đang thêm...',
  addSlideError: 'Không thể thêm slide.',
  deleteSlideTitle: 'Xóa slide này?',
  deleteSlideDescription:
    'Chỉ slide này sẽ bị xóa khỏi presentation. Presentation vẫn được giữ nguyên. Hành động này không thể hoàn tác.',
  deleteSlideCancel: 'Hủy',
  deleteSlideConfirm: 'Xóa slide',
  deletingSlide: 'Đang xóa...',
  deleteSlideError: 'Không thể xóa slide.',
  lostTextTitle: 'Nội dung bạn viết chưa được lưu',
  lostTextDescription:
    'Trong lúc bạn đang viết, slide hoặc mục này đã bị xóa, hoặc bạn đã rời trang. Hãy copy nội dung nếu bạn còn cần.',
  copyLostText: 'Copy nội dung',
};

export const previewEditorTexts: Texts<typeof en> = { en, ja, vi };
