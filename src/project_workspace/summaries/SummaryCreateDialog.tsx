/*
 * Lets the user name a new digest, add a prompt and tick the sources it is made from. The outer
 * component loads the sources and keeps the choice of them; the inner form keeps the name and the
 * prompt. On generate the form hands up its two texts, the outer component adds the chosen ids,
 * and the parent gets the whole draft. Both halves are stored as drafts under separate keys, and a
 * change in either makes the dialog count as written.
 */
import { type KeyboardEvent, type ReactNode, useEffect, useState } from 'react';
import { useDraft } from '../../foundation/stores/useDraft';
import { isComposing } from '../../foundation/text/isComposing';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { TextAreaField } from '../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { SourcePicker } from '../../foundation/sources/SourcePicker';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';
import {
  loadSummarySources,
  type SummaryCreateDraft,
  type SummarySources,
} from './summaryRequests';

/**
 * Stands in while nothing is loaded and after a failed load. Being one constant, it gives the same
 * two empty arrays on each render.
 */
const noSources: SummarySources = { documents: [], recordings: [] };
/**
 * The draft remembers what is left out, not what is ticked. So everything is ticked at first, and
 * a source added to the project later is ticked as well.
 */
const allGoIn: { leftOutIds: readonly string[] } = { leftOutIds: [] };

type SummaryCreateDialogProps = {
  isGenerating: boolean;
  errorLine: ReactNode;
  /** An empty text takes the last one back. */
  onError: (text: string) => void;
  onGenerate: (draft: SummaryCreateDraft) => void;
  onClose: () => void;
};

/** Asks what a new summary shall be made from. What was entered stays until it is written. */
export function SummaryCreateDialog({ onGenerate, ...dialog }: SummaryCreateDialogProps) {
  const { project, language } = useWorkspace();
  const { isGenerating, onError } = dialog;
  const texts = summariesCopy(language);
  // Null means still loading, which is not the same as loaded and empty: only null keeps the form
  // from generating.
  const [loaded, setLoaded] = useState<SummarySources | null>(null);
  const { documents, recordings } = loaded ?? noSources;
  const choice = useDraft(`${project.id}/summary sources`, allGoIn);
  // Keeps the order of the sources: from a, b and c with b left out, it gives a and c.
  const chosenOf = (sources: readonly { id: string }[]) =>
    sources.map(({ id }) => id).filter((id) => !choice.fields.leftOutIds.includes(id));
  const selectedDocumentIds = chosenOf(documents);
  const selectedRecordingIds = chosenOf(recordings);
  // Turns ticked ids into left-out ones: with a, b and c loaded and a and c ticked, b is stored.
  // Since any loaded id that isn't passed counts as left out, a change in one list must bring
  // along the other list's selection, as both handlers of the picker do.
  const choose = (ids: readonly string[]) =>
    choice.change({
      leftOutIds: [...documents, ...recordings]
        .map(({ id }) => id)
        .filter((id) => !ids.includes(id)),
    });

  useEffect(() => {
    // The tab was left and is shown again: the lists stand.
    if (loaded) return;
    // The cleanup turns this off, so an answer that comes after the dialog closed or the project
    // changed sets neither an error nor the lists. The effect also depends on onError: a parent
    // that passed a new function on each render would start the load again while it runs. The tab
    // passes a state setter, which React keeps the same.
    let isCurrent = true;
    void loadSummarySources(project.id)
      .catch((failure: unknown) => {
        if (isCurrent) onError(apiErrorText(failure, texts.unavailable));
        // A failed load counts as an empty one. Loading ends and the form can be used, but with no
        // source to tick, the tab answers generate with its text that one is required.
        return noSources;
      })
      .then((sources) => isCurrent && setLoaded(sources));
    return () => {
      isCurrent = false;
    };
  }, [loaded, project.id, onError, texts]);

  return (
    <SummaryForm
      {...dialog}
      isReady={loaded !== null}
      hasChosen={choice.isWritten}
      onGenerate={(written) =>
        onGenerate({ ...written, selectedDocumentIds, selectedRecordingIds })
      }
    >
      <SourcePicker
        texts={texts}
        language={language}
        documents={documents}
        recordings={recordings}
        loading={!loaded}
        disabled={isGenerating}
        documentIds={selectedDocumentIds}
        recordingIds={selectedRecordingIds}
        onDocumentsChange={(ids) => choose([...ids, ...selectedRecordingIds])}
        onRecordingsChange={(ids) => choose([...selectedDocumentIds, ...ids])}
      />
    </SummaryForm>
  );
}

/**
 * The part of the draft that the form knows; the ids of the sources are added one level up.
 */
type WrittenDraft = Pick<SummaryCreateDraft, 'name' | 'prompt'>;

type SummaryFormProps = Omit<SummaryCreateDialogProps, 'onGenerate'> & {
  isReady: boolean;
  /** Other sources are ticked than at first. */
  hasChosen: boolean;
  onGenerate: (written: WrittenDraft) => void;
  /**
   * Created by the outer component. When only the form's own state changes, React gets the very
   * same element again and skips it, which keeps typing quick.
   */
  children: ReactNode;
};

/** Apart from the sources, of which there may be hundreds: typing draws none of them again. */
function SummaryForm({
  isReady,
  hasChosen,
  isGenerating,
  errorLine,
  onGenerate,
  onClose,
  children,
}: SummaryFormProps) {
  const { project, language } = useWorkspace();
  const texts = summariesCopy(language);
  // A project called Atlas starts with the name 'Atlas summary', one without a name with 'Project
  // summary'.
  const { fields, change, isWritten } = useDraft(`${project.id}/summary`, {
    name: `${project.name || 'Project'} summary`,
    prompt: '',
  });
  const generate = () => onGenerate(fields);

  // While an input method composes a word, Enter accepts the word and must not generate. The key
  // goes past the button, so isReady has to be checked here again; a second Enter during a
  // generation is held off by the disabled field.
  function handleNameKey(event: KeyboardEvent) {
    if (isComposing(event)) return;
    if (event.key === 'Enter' && isReady) generate();
  }

  return (
    <DraftCard
      isWritten={hasChosen || isWritten}
      className="SummaryCreateDialog"
      full="768"
      title={texts.modalTitle}
      subtitle={texts.promptHelp}
      closeLabel={workspaceTexts[language].close}
      closeOn={{ backdrop: true }}
      busy={isGenerating}
      onClose={onClose}
      footer={
        <>
          <Button disabled={isGenerating} onClick={onClose}>
            {texts.cancel}
          </Button>
          <Button variant="primary" busy={isGenerating} disabled={!isReady} onClick={generate}>
            {isGenerating ? texts.generating : texts.create}
          </Button>
        </>
      }
    >
      {errorLine && <div className="SummaryCreateDialog-error">{errorLine}</div>}
      <TextField
        label={texts.nameLabel}
        value={fields.name}
        disabled={isGenerating}
        onChange={({ target }) => change({ name: target.value })}
        onKeyDown={handleNameKey}
        // The dialog was opened to fill this in.
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
      />
      <TextAreaField
        label={texts.promptLabel}
        placeholder={texts.promptPlaceholder}
        rows={4}
        value={fields.prompt}
        disabled={isGenerating}
        onChange={({ target }) => change({ prompt: target.value })}
      />
      {children}
    </DraftCard>
  );
}
