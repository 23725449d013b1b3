import { useState } from 'react';
import { useKeepAwake } from '../../foundation/phone/useKeepAwake';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Sparkles } from '../../foundation/widgets/icons';
import { SourcePicker } from '../../foundation/sources/SourcePicker';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import type { PickedSources, ProposalDesk } from './ProposalDesk';

type ProposalSourcesProps = {
  desk: ProposalDesk;
  /** The sources are still on their way; their place is kept. */
  isLoading: boolean;
  /** Something runs, maybe the analysis. */
  busy: boolean;
  onAnalyse: (picked: PickedSources) => Promise<unknown>;
};

/** Where the assistant shall look for changes. Nothing is picked at first: only what is new matters. */
export function ProposalSources({ desk, isLoading, busy, onAnalyse }: ProposalSourcesProps) {
  const { language } = usePlan();
  const sources = useStore(desk.sources);
  const [documentIds, setDocumentIds] = useState<readonly string[]>([]);
  const [recordingIds, setRecordingIds] = useState<readonly string[]>([]);
  const [isAnalysing, setAnalysing] = useState(false);
  useKeepAwake(isAnalysing);
  const texts = taskPlanText(language);
  // Those that could not be read may exist.
  const none = sources ? texts.noSources : '—';

  async function analyse() {
    setAnalysing(true);
    await onAnalyse({ documentIds, recordingIds });
    setAnalysing(false);
  }

  return (
    <section className="ProposalSources" aria-label={texts.sources}>
      <SourcePicker
        texts={{
          ...scheduleCopy(language),
          sourceTitle: texts.sources,
          sourceSubtitle: texts.proposalDescription,
          noDocuments: none,
          noMeetings: none,
        }}
        language={language}
        documents={sources?.documents ?? []}
        recordings={sources?.recordings ?? []}
        documentIds={documentIds}
        recordingIds={recordingIds}
        onDocumentsChange={setDocumentIds}
        onRecordingsChange={setRecordingIds}
        loading={isLoading}
        disabled={busy}
      />
      <Button
        variant="primary"
        icon={Sparkles}
        busy={isAnalysing}
        disabled={busy || documentIds.length + recordingIds.length === 0}
        onClick={() => void analyse()}
      >
        {isAnalysing ? texts.loading : texts.generate}
      </Button>
    </section>
  );
}
