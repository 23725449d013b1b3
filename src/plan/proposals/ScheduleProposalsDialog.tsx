import './proposals.css';
import { useEffect, useState } from 'react';
import type { Schedule } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Notice } from '../../foundation/widgets/Notice';
import { Spinner } from '../../foundation/widgets/Spinner';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { WorkspaceModal } from '../widgets/WorkspaceModal';
import { useOneAction } from '../rules/useOneAction';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { scheduleErrorMessage } from '../texts/scheduleErrorMessage';
import { taskPlanText } from '../texts/taskPlan.texts';
import { ProposalCard } from './ProposalCard';
import { ProposalDesk } from './ProposalDesk';
import { ProposalSources } from './ProposalSources';

/** What new documents and meetings would change in the plan, for somebody to decide. */
export function ScheduleProposalsDialog({ schedule }: { schedule: Schedule }) {
  const { plan, admin, language } = usePlan();
  const texts = taskPlanText(language);
  const [desk] = useState(() => new ProposalDesk(plan, schedule));
  const { items, mayHaveMore } = useStore(desk.list);
  const sources = useStore(desk.sources);
  const { busy, error, run } = useOneAction((failure) => scheduleErrorMessage(failure, language));
  const [loadError, setLoadError] = useState('');
  const isLoading = items === null && !loadError;

  useEffect(() => {
    let isLatest = true;
    const settle = (text: string) => isLatest && setLoadError(text);
    desk.load({ withSources: admin }).then(
      () => settle(''),
      (failure: unknown) => settle(apiErrorText(failure, scheduleCopy(language).unavailable)),
    );
    return () => {
      isLatest = false;
    };
  }, [desk, admin, language]);

  return (
    <WorkspaceModal
      title={texts.proposals}
      busy={busy}
      onClose={() => plan.proposalsOpen.set(false)}
      top={
        (error || loadError) && (
          <div className="Proposals-error">
            <Notice tone="error">{error || loadError}</Notice>
          </div>
        )
      }
    >
      {!admin && <p className="Proposals-text">{texts.proposalDescription}</p>}
      {isLoading && (
        <output className="Proposals-loading">
          <Spinner />
          {texts.loading}
        </output>
      )}
      {admin && !isLoading && (
        <ProposalSources
          desk={desk}
          isLoading={!sources && !loadError}
          busy={busy}
          onAnalyse={(picked) => run(() => desk.analyse(picked))}
        />
      )}
      {items?.length === 0 && <p className="Proposals-text">{texts.noProposals}</p>}
      {items?.map((proposal) => (
        <ProposalCard
          key={proposal.id}
          proposal={proposal}
          schedule={schedule}
          busy={busy}
          onApply={() => void run(() => desk.apply(proposal))}
          onDismiss={() => void run(() => desk.dismiss(proposal))}
        />
      ))}
      {mayHaveMore && (
        <Button
          className="Proposals-more"
          disabled={busy}
          onClick={() => void run(() => desk.loadMore())}
        >
          {texts.more}
        </Button>
      )}
    </WorkspaceModal>
  );
}
