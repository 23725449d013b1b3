import { DraftStore } from '../../foundation/stores/DraftStore';
import { useStored } from '../../foundation/stores/useStored';
import { writtenSince } from '../../foundation/text/writtenSince';
import { Button } from '../../foundation/widgets/Button';
import { SendHorizontal } from '../../foundation/widgets/icons';
import type { ContributionTexts } from './contributions.texts';

type Draft = { text: string; isSending: boolean };

const noDraft: Draft = { text: '', isSending: false };

const isBegun = ({ text }: Draft) => text.trim() !== '';

/** By project and contribution: a half-written comment is still there when its writer comes back to it. */
const drafts = new DraftStore<Draft>(isBegun);

export const isCommentBegun = (draftId: string): boolean => isBegun(drafts.get(draftId) ?? noDraft);

type CommentFormProps = {
  draftId: string;
  texts: ContributionTexts;
  /** Tells whether the comment was taken. */
  onSend: (body: string) => Promise<boolean>;
};

/** Enter begins a new line; only the button sends. */
export function CommentForm({ draftId, texts, onSend }: CommentFormProps) {
  const { text, isSending } = useStored(drafts, draftId) ?? noDraft;

  async function send() {
    drafts.set(draftId, { text, isSending: true });
    const isSent = await onSend(text.trim());
    const written = drafts.get(draftId)?.text ?? '';
    drafts.set(draftId, { text: isSent ? writtenSince(text, written) : written, isSending: false });
  }

  return (
    <div className="CommentForm">
      <textarea
        className="TextInput"
        rows={1}
        placeholder={texts.commentPlaceholder}
        aria-label={texts.commentPlaceholder}
        value={text}
        onChange={({ target }) => drafts.set(draftId, { text: target.value, isSending })}
      />
      <Button
        icon={SendHorizontal}
        busy={isSending}
        disabled={text.trim() === ''}
        onClick={() => void send()}
      >
        {texts.send}
      </Button>
    </div>
  );
}
