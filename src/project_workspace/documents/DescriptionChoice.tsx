/*
 * Finds a document whose description draft is in dispute and lets the user settle it through the
 * document actions. Nothing is remembered here: the card follows from the drafts at each render,
 * and it goes away once they hold no dispute for the listed documents.
 */
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { ConfirmCard } from '../../foundation/widgets/ConfirmCard';
import { type DescriptionDrafts, isDisputed } from './useDescriptionDrafts';
import type { DocumentActions } from './useDocumentActions';

const en = {
  title: 'Which description stays?',
  text: (name: string) =>
    `While you were writing about "${name}", somebody else has changed its description:`,
  theirs: 'Keep theirs',
  mine: 'Save mine',
};

const ja: typeof en = {
  title: 'どちらの説明を残しますか？',
  text: (name) => `「${name}」の説明を入力している間に、ほかの人が説明を変更しました。`,
  theirs: '相手の説明を残す',
  mine: '自分の説明を保存',
};

const vi: typeof en = {
  title: 'Giữ lại mô tả nào?',
  text: (name) => `Trong lúc bạn viết mô tả cho "${name}", người khác đã thay đổi mô tả đó:`,
  theirs: 'Giữ bản của họ',
  mine: 'Lưu bản của tôi',
};

const texts: Texts<typeof en> = { en, ja, vi };

type DescriptionChoiceProps = {
  documents: readonly ProjectDocument[];
  drafts: DescriptionDrafts;
  language: UiLanguage;
  actions: DocumentActions;
};

/** Two people have described one document: asks whose text stays, before one is lost without a word. */
export function DescriptionChoice({
  documents,
  drafts,
  language,
  actions,
}: DescriptionChoiceProps) {
  // Takes the first dispute in list order. With two of them, the second is asked about after the
  // first is settled.
  const document = documents.find(({ id }) => isDisputed(drafts[id]));
  const draft = document && drafts[document.id];
  // The repeated check narrows the draft's type, so that its "theirs" can be read below.
  if (!document || !isDisputed(draft)) return null;
  const { title, text, theirs, mine } = texts[language];
  // Cancelling is an answer here too, as it keeps the other person's text. That is why Escape and
  // going back are switched off. A blank text of theirs shows as a dash.
  return (
    <ConfirmCard
      title={title}
      subject={draft.theirs.trim() || '—'}
      closeOn={{ escape: false, back: false }}
      cancelLabel={theirs}
      confirmLabel={mine}
      variant="primary"
      onCancel={() => actions.keepTheirDescription(document)}
      onConfirm={() => actions.replaceTheirDescription(document, draft)}
    >
      {text(document.name)}
    </ConfirmCard>
  );
}
