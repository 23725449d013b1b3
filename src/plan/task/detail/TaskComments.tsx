import { useLayoutEffect, useRef } from 'react';
import { parseServerTime } from '../../../foundation/format/dates';
import { MarkdownContent } from '../../../foundation/markdown/MarkdownContent';
import type { TaskComment } from '../../../foundation/records/plan';
import { useStore } from '../../../foundation/stores/Store';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Pencil, Trash2 } from '../../../foundation/widgets/icons';
import { formatWorkspaceDate } from '../../dates/formatWorkspaceDate';
import { usePlan } from '../../state/PlanContext';
import { taskPlanText } from '../../texts/taskPlan.texts';
import { CommentComposer } from './CommentComposer';
import { MoreEntries } from './MoreEntries';
import type { TaskDesk } from './TaskDesk';
import { useMemberNames } from './useMemberNames';

type TaskCommentsProps = {
  taskId: string;
  desk: TaskDesk;
  busy: boolean;
  run: (action: () => Promise<unknown>) => Promise<boolean>;
};

const timeOf = ({ created_at: time }: TaskComment) => parseServerTime(time)?.getTime() ?? 0;
const byTime = (one: TaskComment, other: TaskComment) => timeOf(one) - timeOf(other);

export function TaskComments({ taskId, desk, busy, run }: TaskCommentsProps) {
  const { userId, admin, language } = usePlan();
  const t = taskPlanText(language);
  const { items } = useStore(desk.comments);
  const section = useRef<HTMLElement>(null);
  const areThere = items !== null;
  // Late ones would push the field away in which somebody writes by now. Later, one may have scrolled up.
  useLayoutEffect(() => {
    const field = areThere && section.current?.querySelector('textarea:focus');
    if (field) field.scrollIntoView({ block: 'nearest' });
  }, [areThere]);
  return (
    <section ref={section} className="TaskDetail-part">
      <h3 className="TaskDetail-heading">{t.comments}</h3>
      <MoreEntries pages={desk.comments} label={t.more} disabled={busy} />
      {/* The newest stands where the next one is written. */}
      {items?.toSorted(byTime).map((comment) => (
        <Comment key={comment.id} comment={comment}>
          {comment.created_by === userId && (
            <IconButton
              size="small"
              icon={Pencil}
              label={t.edit}
              aria-description={comment.body ?? undefined}
              disabled={busy}
              onClick={() => desk.beginEditing(comment)}
            />
          )}
          {(comment.created_by === userId || admin) && (
            <IconButton
              size="small"
              icon={Trash2}
              label={t.remove}
              aria-description={comment.body ?? undefined}
              disabled={busy}
              onClick={() => void run(() => desk.deleteComment(comment.id))}
            />
          )}
        </Comment>
      ))}
      <CommentComposer taskId={taskId} busy={busy} onSend={() => run(desk.sendComment)} />
    </section>
  );
}

function Comment({ comment, children }: { comment: TaskComment; children: React.ReactNode }) {
  const { language } = usePlan();
  const nameOf = useMemberNames();
  const mentions = comment.mentioned_user_ids ?? [];
  return (
    <article className="TaskComment">
      <div className="TaskComment-head">
        <span>
          <b>{nameOf(comment.created_by)}</b> ·{' '}
          <time dateTime={comment.created_at}>
            {formatWorkspaceDate(comment.created_at, language)}
          </time>
        </span>
        {!comment.deleted && children}
      </div>
      {comment.deleted ? (
        <i className="TaskDetail-note">{taskPlanText(language).deleted}</i>
      ) : (
        <MarkdownContent content={comment.body ?? ''} compact />
      )}
      {!comment.deleted && mentions.length > 0 && (
        <p className="TaskComment-mentions">{mentions.map((id) => `@${nameOf(id)}`).join(' ')}</p>
      )}
    </article>
  );
}
