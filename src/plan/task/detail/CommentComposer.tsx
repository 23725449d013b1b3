import { useId, useState } from 'react';
import { Button } from '../../../foundation/widgets/Button';
import { usePlan } from '../../state/PlanContext';
import { taskPlanText } from '../../texts/taskPlan.texts';
import { CommentFoot } from '../../widgets/CommentFoot';
import { type CommentText, useWrittenTexts } from './writtenTexts';

type CommentComposerProps = { taskId: string; busy: boolean; onSend: () => Promise<unknown> };

/** Writes a new comment, or changes an old one while the new one waits. */
export function CommentComposer({ taskId, busy, onSend }: CommentComposerProps) {
  const t = taskPlanText(usePlan().language);
  const id = useId();
  const { comment, edited, write } = useWrittenTexts(taskId);
  const { body, mentioned_user_ids: mentions } = edited ?? comment;
  const [isSending, setSending] = useState(false);

  function change(fields: Partial<CommentText>) {
    write(edited ? { edited: { ...edited, ...fields } } : { comment: { ...comment, ...fields } });
  }

  async function send() {
    setSending(true);
    await onSend();
    setSending(false);
  }

  return (
    <div className="CommentComposer">
      <label className="Field-label" htmlFor={id}>
        {t.comment}
      </label>
      <textarea
        // A fresh field takes the focus when an old comment is to be changed.
        key={edited?.id}
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus={edited !== null}
        id={id}
        className="TextInput"
        rows={3}
        value={body}
        // The next one can be begun while a new one is on its way.
        disabled={isSending && edited !== null}
        onChange={({ target }) => change({ body: target.value })}
      />
      <CommentFoot
        label={t.mention}
        mentions={mentions}
        disabled={isSending}
        onMention={(ids) => change({ mentioned_user_ids: ids })}
      >
        {edited && (
          <Button disabled={busy} onClick={() => write({ edited: null })}>
            {t.cancel}
          </Button>
        )}
        <Button variant="primary" disabled={busy || !body.trim()} onClick={() => void send()}>
          {t.save}
        </Button>
      </CommentFoot>
    </div>
  );
}
