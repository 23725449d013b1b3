import { type KeyboardEvent, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { isComposing } from '../../foundation/text/isComposing';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check, Pencil, Sparkles, X } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';
import { renameSummary } from './summaryRequests';

type Renaming = { summaryId: string; title: string; isSaving?: boolean };

type SummaryTitleProps = {
  summary: ProjectSummary;
  /** An empty text takes the last one back. */
  onError: (text: string) => void;
};

/** The title of the digest on display. One that is being edited waits while others are looked at. */
export function SummaryTitle({ summary, onError }: SummaryTitleProps) {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  const texts = summariesCopy(language);
  const [renaming, setRenaming] = useState<Renaming | null>(null);
  const editButton = useRef<HTMLButtonElement>(null);

  function startSummaryRename() {
    onError('');
    setRenaming({ summaryId: summary.id, title: summary.title });
  }

  function endSummaryRename() {
    flushSync(() => setRenaming(null));
    // The field had the focus, unless the user has gone elsewhere during the save.
    if (document.activeElement === document.body) editButton.current?.focus();
  }

  async function saveSummaryTitle({ summaryId, title }: Renaming) {
    if (!title.trim()) return onError(texts.titleRequired);
    setRenaming({ summaryId, title, isSaving: true });
    onError('');
    try {
      await renameSummary(project.id, summaryId, title.trim());
      endSummaryRename();
    } catch (failure) {
      setRenaming({ summaryId, title });
      onError(apiErrorText(failure, texts.updateUnavailable));
    }
  }

  if (renaming?.summaryId !== summary.id) {
    return (
      <div className="SummaryTitle">
        <h2 className="SummaryTitle-text">{summary.title}</h2>
        <Pill hue="violet" icon={Sparkles}>
          {texts.aiGenerated}
        </Pill>
        {isOwnerOrAdmin && (
          <IconButton
            ref={editButton}
            size="small"
            icon={Pencil}
            label={texts.editTitle}
            disabled={renaming?.isSaving}
            onClick={startSummaryRename}
          />
        )}
      </div>
    );
  }

  const { isSaving } = renaming;
  const save = () => void saveSummaryTitle(renaming);

  function handleKey(event: KeyboardEvent) {
    if (isSaving || isComposing(event)) return;
    if (event.key === 'Enter') save();
    if (event.key === 'Escape') endSummaryRename();
  }

  return (
    <div className="SummaryTitle">
      <input
        className="SummaryTitle-input TextInput"
        aria-label={texts.editTitle}
        value={renaming.title}
        // A disabled one would lose the focus, and the phone its keyboard.
        readOnly={isSaving}
        enterKeyHint="done"
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
        onFocus={({ target }) => target.select()}
        onChange={({ target }) => setRenaming({ ...renaming, title: target.value })}
        onKeyDown={handleKey}
      />
      <IconButton icon={Check} label={texts.saveTitle} busy={isSaving} onClick={save} />
      <IconButton icon={X} label={texts.cancel} disabled={isSaving} onClick={endSummaryRename} />
    </div>
  );
}
