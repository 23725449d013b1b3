import { useState } from 'react';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/DialogCard';
import { Lightbulb, Plus } from '../../foundation/widgets/icons';
import { TextAreaField } from '../../foundation/widgets/TextAreaField';
import { TextField } from '../../foundation/widgets/TextField';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { unsupportedDocumentFormatMessage } from '../../foundation/sources/documentFiles.texts';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { composeContributionBody, sortPickedFiles } from './contributionDraft';
import { ContributionFiles } from './ContributionFiles';
import { attachFiles, createContribution } from './contributionRequests';
import { contributionsCopy } from './contributions.texts';
import { DialogMessage } from './DialogMessage';

const nothingWritten = { title: '', detail: '', expectedResult: '' };

type ContributionCreateDialogProps = {
  isOpen: boolean;
  onClose: () => void;
  /** The contribution exists, though its files may still be on their way. */
  onCreated: (contributionId: string) => void;
};

/**
 * Files a contribution. What was written outlives a press beside the dialog; Cancel throws it away,
 * but for the files.
 */
export function ContributionCreateDialog({
  isOpen,
  onClose,
  onCreated,
}: ContributionCreateDialogProps) {
  const { project, language } = useWorkspace();
  const texts = contributionsCopy(language);
  const [written, setWritten] = useState(nothingWritten);
  const [files, setFiles] = useState<readonly File[]>([]);
  const [message, setMessage] = useState('');
  const [isSaving, setIsSaving] = useState(false);
  /** While its files fail to arrive, Create sends them alone and files nothing twice. */
  const [created, setCreated] = useState({ from: '', id: '' });
  if (!isOpen) return null;

  const title = written.title.trim();
  const detail = written.detail.trim();
  const expectedResult = written.expectedResult.trim();

  async function create() {
    const from = JSON.stringify([title, detail, expectedResult]);
    let contributionId = created.from === from ? created.id : '';
    setIsSaving(true);
    setMessage('');
    try {
      if (!contributionId) {
        const body = composeContributionBody(detail, expectedResult, language);
        contributionId = (await createContribution(project.id, { title, body })).id;
        setCreated({ from, id: contributionId });
        onCreated(contributionId);
      }
      if (files.length > 0) await attachFiles({ projectId: project.id, contributionId }, files);
      setFiles([]);
      discard();
    } catch (error) {
      setMessage(apiErrorText(error, contributionId ? texts.errorUpload : texts.errorSave));
    }
    setIsSaving(false);
  }

  function addFiles(picked: readonly File[]) {
    const { taken, refused } = sortPickedFiles(picked);
    setFiles((held) => [...held, ...taken]);
    if (refused.length > 0) setMessage(unsupportedDocumentFormatMessage(refused, language));
  }

  function close() {
    setMessage('');
    onClose();
  }

  function discard() {
    setWritten(nothingWritten);
    setCreated({ from: '', id: '' });
    close();
  }

  const field = (name: keyof typeof nothingWritten) => ({
    value: written[name],
    disabled: isSaving,
    onChange: ({ target }: { target: { value: string } }) =>
      setWritten((held) => ({ ...held, [name]: target.value })),
  });
  const optional = <span className="ContributionDialog-optional"> ({texts.optional})</span>;
  const required = (
    <span className="ContributionDialog-required" aria-hidden>
      {' *'}
    </span>
  );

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
      closeOn={{ back: false, backdrop: true }}
      busy={isSaving}
      onClose={close}
      footer={
        <>
          <span className="ContributionDialog-note">{texts.requiredNote}</span>
          <Button disabled={isSaving} onClick={discard}>
            {texts.cancel}
          </Button>
          <Button
            variant="primary"
            icon={Plus}
            busy={isSaving}
            disabled={!title || !detail}
            onClick={() => void create()}
          >
            {isSaving ? texts.creating : texts.create}
          </Button>
        </>
      }
    >
      <TextField
        {...field('title')}
        label={
          <>
            {texts.titleLabel}
            {required}
          </>
        }
        placeholder={texts.titlePlaceholder}
        required
        // The dialog was opened to write this.
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
      />
      <TextAreaField
        {...field('detail')}
        label={
          <>
            {texts.detailLabel}
            {required}
          </>
        }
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
        onRemove={(index) => setFiles(files.filter((_, other) => other !== index))}
      />
      <DialogMessage text={message} />
    </DialogCard>
  );
}
