import { httpStatus } from '../../foundation/api/failures';
import { DraftStore } from '../../foundation/stores/DraftStore';
import { useStored } from '../../foundation/stores/useStored';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Lightbulb, Plus } from '../../foundation/widgets/icons';
import { TextAreaField } from '../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { unsupportedDocumentFormatMessage } from '../../foundation/sources/documentFiles.texts';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { RequiredLabel } from '../page/RequiredLabel';
import { useWorkspace } from '../page/workspaceContext';
import { composeContributionBody, sortPickedFiles } from './contributionDraft';
import { ContributionFiles } from './ContributionFiles';
import { attachFiles, createContribution } from './contributionRequests';
import { contributionsCopy } from './contributions.texts';
import { DialogMessage } from './DialogMessage';

const nothingWritten = { title: '', detail: '', expectedResult: '' };

type Draft = typeof nothingWritten & {
  files: readonly File[];
  /** Set once it exists, while its files fail to arrive: Create then sends them alone. */
  createdId: string;
  message: string;
  isSaving: boolean;
};

const emptyDraft: Draft = {
  ...nothingWritten,
  files: [],
  createdId: '',
  message: '',
  isSaving: false,
};

/** By project. */
const drafts = new DraftStore<Draft>(({ title, detail, expectedResult }) =>
  Boolean(title || detail || expectedResult),
);

type ContributionCreateDialogProps = {
  isOpen: boolean;
  onClose: () => void;
  /** The contribution exists, though its files may still be on their way. */
  onCreated: (contributionId: string) => void;
};

/**
 * Files a contribution. What was written outlives a press beside the dialog, and the page; Cancel
 * throws it away, but for the files.
 */
export function ContributionCreateDialog({
  isOpen,
  onClose,
  onCreated,
}: ContributionCreateDialogProps) {
  const { project, language } = useWorkspace();
  const texts = contributionsCopy(language);
  const draft = useStored(drafts, project.id) ?? emptyDraft;
  if (!isOpen) return null;

  const { files, createdId, isSaving } = draft;
  const title = draft.title.trim();
  const detail = draft.detail.trim();
  const expectedResult = draft.expectedResult.trim();
  const change = (fields: Partial<Draft>) =>
    drafts.set(project.id, { ...(drafts.get(project.id) ?? emptyDraft), ...fields });

  async function create() {
    let contributionId = createdId;
    change({ isSaving: true, message: '' });
    try {
      if (!contributionId) {
        const body = composeContributionBody(detail, expectedResult, language);
        contributionId = (await createContribution(project.id, { title, body })).id;
        change({ createdId: contributionId });
        onCreated(contributionId);
      }
      if (files.length > 0) await attachFiles({ projectId: project.id, contributionId }, files);
      drafts.remove(project.id);
      onClose();
    } catch (error) {
      const reason = contributionId ? texts.errorUpload : texts.errorSave;
      // What the server says of an ended session is wrong once the user has signed in again.
      const message = httpStatus(error) === 401 ? reason : apiErrorText(error, reason);
      change({ isSaving: false, message });
    }
  }

  function addFiles(picked: readonly File[]) {
    const { taken, refused } = sortPickedFiles(picked);
    change({ files: [...files, ...taken] });
    if (refused.length > 0)
      change({ message: unsupportedDocumentFormatMessage(refused, language) });
  }

  function close() {
    // Reopened, it still has to say why its texts are fixed.
    change({ message: createdId && texts.errorUpload });
    onClose();
  }

  function discard() {
    drafts.set(project.id, { ...emptyDraft, files });
    onClose();
  }

  const field = (name: keyof typeof nothingWritten) => ({
    value: draft[name],
    // The server changes no text once it has it.
    disabled: isSaving || createdId !== '',
    onChange: ({ target }: { target: { value: string } }) => change({ [name]: target.value }),
  });
  const optional = <span className="ContributionDialog-optional"> ({texts.optional})</span>;

  return (
    <DialogCard
      className="ContributionDialog"
      full="768"
      title={
        <>
          <Lightbulb className="ContributionDialog-icon" size={20} aria-hidden />
          {texts.newContribution}
        </>
      }
      subtitle={texts.modalSubtitle}
      closeLabel={workspaceTexts[language].close}
      closeOn={{ backdrop: true }}
      busy={isSaving}
      onClose={close}
      onSubmit={() => void create()}
      footer={
        <>
          <span className="ContributionDialog-note">{texts.requiredNote}</span>
          <Button disabled={isSaving} onClick={discard}>
            {texts.cancel}
          </Button>
          <Button
            type="submit"
            variant="primary"
            icon={Plus}
            busy={isSaving}
            disabled={!title || !detail}
          >
            {isSaving ? texts.creating : texts.create}
          </Button>
        </>
      }
    >
      <TextField
        {...field('title')}
        label={<RequiredLabel>{texts.titleLabel}</RequiredLabel>}
        placeholder={texts.titlePlaceholder}
        required
        // The dialog was opened to write this.
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
      />
      <TextAreaField
        {...field('detail')}
        label={<RequiredLabel>{texts.detailLabel}</RequiredLabel>}
        placeholder={texts.bodyPlaceholder}
        rows={5}
        required
      />
      <TextField
        {...field('expectedResult')}
        label={
          <>
            {texts.expectedResultLabel}
            {optional}
          </>
        }
        placeholder={texts.expectedResultPlaceholder}
      />
      <ContributionFiles
        files={files}
        disabled={isSaving}
        onAdd={addFiles}
        onRemove={(index) => change({ files: files.filter((_, other) => other !== index) })}
      />
      <DialogMessage text={draft.message} />
    </DialogCard>
  );
}
