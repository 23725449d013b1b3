import { useId, useLayoutEffect, useRef, useState } from 'react';
import type { Issue } from '../../../foundation/records/issue';
import { Button } from '../../../foundation/widgets/Button';
import { Notice } from '../../../foundation/widgets/Notice';
import { UnsavedChanges } from '../../widgets/UnsavedChanges';
import { WorkspaceModal } from '../../widgets/WorkspaceModal';
import { usePlan } from '../../state/PlanContext';
import { CatalogFailure } from '../catalogs/CatalogFailure';
import { IssueFields } from '../fields/IssueFields';
import { issueText } from '../texts/issueText';
import { useDiscardGuard } from '../../../foundation/widgets/dialogs/useDiscardGuard';
import { RelatedTaskField } from './RelatedTaskField';
import { useIssueEditing } from './useIssueEditing';

type IssueEditorDialogProps = {
  /** As far as it is known; without one, a new issue is written. */
  issue?: Issue;
  /** It is gone, or only others may change it by now. */
  isLost?: boolean;
  /** Gets the issue as the server answered it. */
  onSaved: (issue: Issue) => void;
  onClose: () => void;
};

export function IssueEditorDialog({
  issue,
  isLost = false,
  onSaved,
  onClose,
}: IssueEditorDialogProps) {
  const { language } = usePlan();
  const texts = issueText(language);
  const editing = useIssueEditing(issue, onSaved);
  const { draft, isSaving, problem } = editing;
  const [isCataloguing, setCataloguing] = useState(false);
  const guard = useDiscardGuard(editing.isChanged, () => {
    onClose();
    editing.discard();
  });
  const titleField = useRef<HTMLInputElement>(null);
  const problemId = useId();
  const isBusy = isSaving || isCataloguing;

  function save() {
    if (!editing.saveIssue()) titleField.current?.focus();
  }

  // Only what is written keeps it open. Closed for good, it doesn't come back with the issue.
  const isOver = isLost && !editing.isChanged;
  useLayoutEffect(() => {
    if (isOver) onClose();
  }, [isOver, onClose]);

  return (
    <>
      <WorkspaceModal
        title={issue ? `${texts.edit} · #${issue.number}` : texts.create}
        busy={isBusy}
        onClose={guard.close}
        onSubmit={save}
        footer={
          <>
            {problem && (
              <Notice
                tone="error"
                {...(editing.isOutdated && {
                  action: {
                    label: texts.reloadDraft,
                    onClick: editing.reloadLatestIssue,
                    disabled: isBusy,
                  },
                })}
              >
                <span id={problemId}>{texts[problem]}</span>
              </Notice>
            )}
            <Button disabled={isBusy} onClick={guard.close}>
              {texts.cancel}
            </Button>
            <Button type="submit" variant="primary" busy={isSaving} disabled={isBusy}>
              {isSaving ? texts.saving : issue ? texts.save : texts.create}
            </Button>
          </>
        }
      >
        <UnsavedChanges
          changes={Object.entries(editing.unsaved).map(([field, value]) => [
            texts[field === 'title' ? 'title' : 'body'],
            String(value),
          ])}
          onDismiss={editing.forgetUnsaved}
        />
        <IssueFields
          values={draft}
          onChange={editing.change}
          disabled={isSaving}
          titleErrorId={problem === 'titleRequired' ? problemId : undefined}
          titleRef={titleField}
          // The dialog was opened to write this.
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus
          assignees={issue && !issue.can_handoff ? 'locked' : 'optional'}
          onBusy={setCataloguing}
        />
        {/* The issue of a move keeps the task that made it. */}
        {issue?.origin !== 'transition' && (
          <RelatedTaskField draft={draft} disabled={isSaving} onChange={editing.change} />
        )}
        <CatalogFailure withTasks />
      </WorkspaceModal>
      {guard.question}
    </>
  );
}
