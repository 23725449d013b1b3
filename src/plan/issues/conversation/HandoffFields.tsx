import type { Issue } from '../../../foundation/records/issue';
import { useStore } from '../../../foundation/stores/Store';
import { Button } from '../../../foundation/widgets/Button';
import { Collapsible } from '../../../foundation/widgets/Collapsible';
import { FileDrop } from '../../../foundation/widgets/fields/FileDrop';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Paperclip, Trash2 } from '../../../foundation/widgets/icons';
import { Notice } from '../../../foundation/widgets/Notice';
import { SelectField } from '../../../foundation/widgets/fields/SelectField';
import { ColumnOptions } from '../../widgets/ColumnOptions';
import { MemberChecklist } from '../../widgets/MemberChecklist';
import { usePlan } from '../../state/PlanContext';
import { issueAttachmentAccept } from '../attachments/attachmentRules';
import { issueText } from '../texts/issueText';
import type { CommentDraft } from './commentDrafts';
import type { Conversation } from './Conversation';

type HandoffFieldsProps = {
  conversation: Conversation;
  issue: Issue;
  draft: CommentDraft;
  disabled: boolean;
};

/** What a new comment can bring along: files, the task's next step, and who takes over. */
export function HandoffFields({ conversation, issue, draft, disabled }: HandoffFieldsProps) {
  const texts = issueText(usePlan().language);
  const { task_status_id: currentId, can_handoff: canHandOff, workflow_columns: columns } = issue;
  const { assignees } = draft;
  const isBlocked = useStore(conversation.areColumnsDirty);

  return (
    <div className="HandoffFields">
      <div className="HandoffFields-column">
        {currentId && (
          <SelectField
            label={texts.taskStatus}
            value={draft.statusId ?? currentId}
            disabled={disabled || !canHandOff}
            onChange={({ target: { value } }) =>
              conversation.write({ statusId: value === currentId ? null : value })
            }
          >
            {!columns?.some(({ id }) => id === currentId) && (
              <option value={currentId}>{currentId}</option>
            )}
            <ColumnOptions columns={columns ?? []} />
          </SelectField>
        )}
        {isBlocked && <Notice tone="warning">{texts.workflowDirty}</Notice>}
        {!canHandOff && <p className="Field-hint">{texts.handoffReadOnly}</p>}
        <StagedFiles conversation={conversation} files={draft.files} disabled={disabled} />
      </div>
      {canHandOff && (
        <Collapsible
          className="HandoffFields-people"
          title={`${texts.assignees}${assignees.length > 0 ? ` (${assignees.length})` : ''}`}
        >
          <MemberChecklist
            label={texts.assignees}
            value={assignees}
            disabled={disabled}
            onChange={(ids) => conversation.write({ assignees: ids })}
          />
          <p className="Field-hint">{texts.keepAssignment}</p>
        </Collapsible>
      )}
    </div>
  );
}

type StagedFilesProps = Pick<CommentDraft, 'files'> &
  Pick<HandoffFieldsProps, 'conversation' | 'disabled'>;

function StagedFiles({ conversation, files, disabled }: StagedFilesProps) {
  const texts = issueText(usePlan().language);
  return (
    <div className="StagedFiles">
      <FileDrop
        multiple
        accept={issueAttachmentAccept}
        disabled={disabled}
        onFiles={conversation.addFiles}
      >
        {(pick) => (
          <Button size="small" icon={Paperclip} disabled={disabled} onClick={pick}>
            {texts.files}
          </Button>
        )}
      </FileDrop>
      {files.map((staged) => (
        <span key={staged.requestId} className="StagedFiles-file">
          <span className="AttachmentCard-name">{staged.file.name}</span>
          <IconButton
            size="small"
            icon={Trash2}
            label={`${texts.delete}: ${staged.file.name}`}
            title={texts.delete}
            disabled={disabled}
            onClick={() => void conversation.removeFile(staged)}
          />
        </span>
      ))}
      <p className="Field-hint">{`${texts.fileHint} · ${texts.stagedFiles}`}</p>
    </div>
  );
}
