import { useState } from 'react';
import type { Contribution } from '../../foundation/records/contribution';
import { Button } from '../../foundation/widgets/Button';
import { Archive, Ban, Check, type Icon, RotateCcw, Undo2 } from '../../foundation/widgets/icons';
import { useWorkspace } from '../page/workspaceContext';
import { type ContributionAction, contributionActions } from './contributionRules';
import { contributionsCopy } from './contributions.texts';

export type SettableStatus = 'open' | 'rejected' | 'closed';

const looks = {
  approve: { icon: Check },
  cancelApproval: { icon: Undo2, status: 'open' },
  reject: { icon: Ban, status: 'rejected' },
  close: { icon: Archive, status: 'closed' },
  reopen: { icon: RotateCcw, status: 'open' },
} satisfies Record<ContributionAction, { icon: Icon; status?: SettableStatus }>;

type ContributionActionsProps = {
  contribution: Contribution;
  onApprove: () => void;
  onStatus: (status: SettableStatus) => Promise<unknown>;
};

export function ContributionActions({
  contribution,
  onApprove,
  onStatus,
}: ContributionActionsProps) {
  const { language, userId, isOwnerOrAdmin } = useWorkspace();
  const texts = contributionsCopy(language);
  const [running, setRunning] = useState<ContributionAction | null>(null);
  const actions = contributionActions(contribution, { userId, isOwnerOrAdmin });
  if (actions.length === 0) return null;

  async function run(action: ContributionAction) {
    if (action === 'approve') return onApprove();
    setRunning(action);
    await onStatus(looks[action].status);
    setRunning(null);
  }

  return (
    <div className="ContributionActions">
      {actions.map((action) => (
        <Button
          key={action}
          icon={looks[action].icon}
          busy={running === action}
          disabled={running !== null}
          onClick={() => void run(action)}
        >
          {texts[action]}
        </Button>
      ))}
    </div>
  );
}
