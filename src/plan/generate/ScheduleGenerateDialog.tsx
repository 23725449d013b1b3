import './planGenerate.css';
import { useKeepAwake } from '../../foundation/phone/useKeepAwake';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { Notice } from '../../foundation/widgets/Notice';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { SourcePicker } from '../../foundation/sources/SourcePicker';
import { dateInputPattern, formatProjectDate } from '../dates/typedDates';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { generateTexts } from './generate.texts';

/** Asks what a new version of the plan shall be made from, and waits until it is there. */
export function ScheduleGenerateDialog() {
  const { generation, language } = usePlan();
  const isGenerating = useStore(generation.generating);
  const isReady = useStore(generation.sources) !== null;
  const isChanged = useStore(generation.isChanged);
  const error = useStore(generation.error);
  const copy = scheduleCopy(language);
  useKeepAwake(isGenerating);
  return (
    <DraftCard
      className="ScheduleGenerate"
      partNames="schedule-dialog"
      full="768"
      title={copy.modalTitle}
      subtitle={copy.description}
      closeLabel={workspaceTexts[language].close}
      closeOn={{ backdrop: true }}
      busy={isGenerating}
      isWritten={isChanged}
      onClose={generation.close}
      top={
        <div className="ScheduleGenerate-error">
          {error && <Notice tone="error">{error}</Notice>}
        </div>
      }
      footer={
        <>
          <Button disabled={isGenerating} onClick={generation.close}>
            {copy.cancel}
          </Button>
          <output className="ScheduleGenerate-patience">
            {isGenerating && generateTexts[language].patience}
          </output>
          <Button
            variant="primary"
            busy={isGenerating}
            disabled={!isReady}
            onClick={() => void generation.generate()}
          >
            {isGenerating ? copy.generating : copy.generate}
          </Button>
        </>
      }
    >
      <PlanFrame />
      <PlanSources />
    </DraftCard>
  );
}

/** Name and days. Apart from the sources, of which there may be hundreds: typing draws none of them. */
function PlanFrame() {
  const { generation, language, locale } = usePlan();
  const draft = useStore(generation.draft);
  const disabled = useStore(generation.generating);
  const copy = scheduleCopy(language);
  if (!draft) return null;

  const field = (name: 'title' | 'startDate' | 'endDate') => ({
    value: draft[name],
    disabled,
    onChange: ({ target }: { target: { value: string } }) =>
      generation.edit({ [name]: target.value }),
  });
  const dateField = (name: 'startDate' | 'endDate') => ({
    ...field(name),
    type: 'date',
    lang: locale,
    hint: formatProjectDate(draft[name], language) || dateInputPattern(language),
  });
  return (
    <>
      <TextField
        {...field('title')}
        label={copy.planName}
        // The dialog was opened to fill this in.
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
      />
      <div className="ScheduleGenerate-days">
        <TextField {...dateField('startDate')} label={copy.startDate} />
        <TextField {...dateField('endDate')} label={copy.endDate} />
      </div>
    </>
  );
}

const none: readonly string[] = [];

function PlanSources() {
  const { generation, language } = usePlan();
  const sources = useStore(generation.sources);
  const documentIds = useStore(generation.draft, (draft) => draft?.documentIds ?? none);
  const recordingIds = useStore(generation.draft, (draft) => draft?.recordingIds ?? none);
  const isGenerating = useStore(generation.generating);
  return (
    <SourcePicker
      texts={scheduleCopy(language)}
      language={language}
      documents={sources?.documents ?? []}
      recordings={sources?.recordings ?? []}
      documentIds={documentIds}
      recordingIds={recordingIds}
      onDocumentsChange={(ids) => generation.edit({ documentIds: ids })}
      onRecordingsChange={(ids) => generation.edit({ recordingIds: ids })}
      loading={!sources}
      disabled={isGenerating}
      partNames="schedule-dialog-source"
    />
  );
}
