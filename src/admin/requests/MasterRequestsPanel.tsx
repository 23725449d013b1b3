import { useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import type { AccessRequest } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { ButtonLink } from '../../foundation/widgets/ButtonLink';
import { Inbox, RefreshCw } from '../../foundation/widgets/icons';
import { Select } from '../../foundation/widgets/fields/Select';
import { changeRecord } from '../lists/changeRecord';
import type { IssuedPassword } from '../account/PasswordNotice';
import { MasterListBody } from '../lists/MasterListBody';
import { useActionError } from '../lists/useActionError';
import { useBusyIds } from '../lists/useBusyIds';
import { masterPath, useMasterList } from '../lists/useMasterList';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterSectionCard } from '../widgets/MasterSectionCard';
import { RequestRow } from './RequestRow';

type MasterRequestsPanelProps = {
  pageSize: number;
  /** The full list, with its filter and its pages. */
  paginated?: boolean;
  pendingOnly?: boolean;
  onPasswordIssued: (issued: IssuedPassword) => void;
};

type Decision = 'approve' | 'reject';
type DecisionAnswer = { result?: { temporary_password?: string } } | null;

const filters = ['pending', 'approved', 'rejected'] as const;

/** What people ask of the administrators. */
export function MasterRequestsPanel({
  pageSize,
  paginated = false,
  pendingOnly = false,
  onPasswordIssued,
}: MasterRequestsPanelProps) {
  const { texts } = useMasterTexts();
  const { requests: own, common } = texts;
  const [filter, setFilter] = useState('all');
  const status = pendingOnly ? 'pending' : filter === 'all' ? undefined : filter;
  const list = useMasterList<AccessRequest>('requests', { pageSize, params: { status } });
  const actionError = useActionError(list);
  const acting = useBusyIds();

  function choose(next: string) {
    setFilter(next);
    if (list.wantedPage > 1) list.goToPage(1);
  }

  const decide = ({ id, name, email }: AccessRequest, decision: Decision) =>
    acting.during(id, async () => {
      actionError.clear();
      const isApproval = decision === 'approve';
      const path = `${masterPath}/requests/${encodeURIComponent(id)}/${decision}`;
      let answer;
      try {
        answer = await changeRecord<AccessRequest, { data: DecisionAnswer }>(
          () => apiClient.post(path),
          'requests',
          { id, status: isApproval ? 'approved' : 'rejected' },
          { pageSize: 20 },
        );
      } catch {
        void actionError.tell(({ requests }) => requests.actionError);
        return;
      }
      const password = answer?.data?.result?.temporary_password;
      if (password) onPasswordIssued({ name, email, password });
      if (isApproval && !answer)
        await actionError.tell(({ requests }) => requests.passwordLost(name || email));
      else await list.reload();
    });

  return (
    <MasterSectionCard
      title={own.title}
      description={own.description}
      action={
        <div className="ConsoleRow-actions">
          {paginated ? (
            <Select
              className="MasterRequestsPanel-filter"
              aria-label={common.status}
              value={filter}
              onChange={({ target }) => choose(target.value)}
            >
              <option value="all">{own.filterAll}</option>
              {filters.map((value) => (
                <option key={value} value={value}>
                  {own.statuses[value]}
                </option>
              ))}
            </Select>
          ) : (
            <ButtonLink to="/master/requests" variant="ghost" size="small">
              {own.viewAll}
            </ButtonLink>
          )}
          <Button
            size={paginated ? undefined : 'small'}
            icon={RefreshCw}
            busy={list.isLoading}
            onClick={() => void list.reload()}
          >
            {common.refresh}
          </Button>
        </div>
      }
    >
      <MasterListBody
        list={list}
        error={actionError.text || (list.error ? own.loadError : '')}
        skeletonRows={3}
        empty={{ title: own.emptyTitle, body: own.emptyBody, icon: Inbox }}
        paginated={paginated}
      >
        {(rows) => (
          <ul className="ConsoleRows">
            {rows.map((request) => (
              <RequestRow
                key={request.id}
                request={request}
                busy={acting.has(request.id)}
                onApprove={() => void decide(request, 'approve')}
                onReject={() => void decide(request, 'reject')}
              />
            ))}
          </ul>
        )}
      </MasterListBody>
    </MasterSectionCard>
  );
}
