/*
 * Runs the list of accounts with search, company changes and deletion, while locking and password
 * resets go to the actions passed in. Two lists feed it: the accounts, page by page, and the
 * companies offered in each row. Rows appear only once both are there. A company change is first
 * checked against the account as it is now, then saved, and the list is read again. Two sets of
 * busy ids decide which rows are blocked meanwhile.
 */
import { useEffect, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import type { Company, MasterUser } from '../../foundation/records/master';
import type { AccountActions } from '../account/accountActions';
import { changeRecord } from '../lists/changeRecord';
import { leaveRow } from '../lists/leaveRow';
import { ListSearch } from '../lists/ListSearch';
import { MasterListBody } from '../lists/MasterListBody';
import { readRow } from '../lists/readRow';
import { useActionError } from '../lists/useActionError';
import { useBusyIds } from '../lists/useBusyIds';
import { useLatest } from '../../foundation/widgets/useLatest';
import { masterPath, useMasterList } from '../lists/useMasterList';
import { masterErrorKeys } from '../texts/masterErrors';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterSectionCard } from '../widgets/MasterSectionCard';
import { companyChange } from './companyChange';
import { DeleteUserDialog } from './DeleteUserDialog';
import { MasterUserRow } from './MasterUserRow';

/**
 * Shared by the list and by the lookups of a single account, so that they ask for pages of the
 * same size.
 */
const pageSize = 10;

/** Every account, to be let in, locked, helped, put into a company or deleted. */
export function MasterUsersPanel({ accounts }: { accounts: AccountActions }) {
  const { texts } = useMasterTexts();
  const { users: own, common } = texts;
  const users = useMasterList<MasterUser>('users', { pageSize });
  const companies = useMasterList<Company>('companies', { pageSize: 200 });
  // A deletion finishes long after the render that started it. Its callback reads the list through
  // this, not through the values of that old render.
  const latest = useLatest(users);
  const [deleteTarget, setDeleteTarget] = useState<MasterUser | null>(null);
  const actionError = useActionError(users);
  const changes = useBusyIds();
  // Kept apart from the changes because the effect differs: a running deletion blocks every row, a
  // change only its own.
  const deletions = useBusyIds();

  // Without the companies, everybody would seem to have none.
  const list = { ...users, items: companies.items && users.items };
  // A failed reading of the companies counts only while there are none to show; an earlier set
  // goes on serving the rows.
  const isIncomplete = users.error || (companies.error && !companies.items);
  // An action's error, if there is one, is shown in place of this one.
  const loadError = isIncomplete ? masterErrorKeys.usersLoad : '';
  const reload = () => Promise.all([users.reload(), companies.reload()]);
  // Companies are created meanwhile, too: each reading of the accounts brings them anew.
  useEffect(() => {
    // The guard avoids a second request while the companies are already on their way. If their
    // loading state were a dependency too, their arrival during a slow reading of the accounts
    // would start them again.
    if (users.isLoading && !companies.isLoading) void companies.reload();
    // oxlint-disable-next-line react/exhaustive-deps -- Once for each reading of the accounts.
  }, [users.isLoading]);

  async function changeCompany(user: MasterUser, companyId: string | null, isManager: boolean) {
    actionError.clear();
    await changes.during(user.id, async () => {
      try {
        // The row may be older than the stored account, so the account is read once more, found by
        // its email. If it doesn't turn up, the row's own values have to do.
        const now = await readRow<MasterUser>('users', user.id, { pageSize, search: user.email });
        const chosen = { company_id: companyId, is_company_manager: isManager };
        const change = companyChange(user, now ?? user, chosen);
        // Somebody else has moved the account. If the row shows company A, the account is now in B
        // and the manager box was ticked, the tick was meant for A: nothing is sent and the error
        // is shown.
        if (!change) {
          void actionError.tell(masterErrorKeys.usersCompany);
          return;
        }
        // Encoding keeps an id with a slash or a question mark within its one path segment.
        const path = `${masterPath}/users/${encodeURIComponent(user.id)}/company`;
        await changeRecord<MasterUser>(
          () => apiClient.patch(path, change),
          'users',
          { id: user.id, ...change },
          { pageSize, search: user.email },
        );
      } catch (failure) {
        // Catches a failed lookup as well as a failed save; in both cases the list is not read
        // again here.
        void actionError.tell(detailText(failure, masterErrorKeys.usersCompany));
        return;
      }
      // The select shows the stored company, so it is free again when that is the new one.
      await users.reload();
    });
  }

  return (
    <MasterSectionCard
      className="AccountTable"
      title={own.title}
      description={own.description}
      action={<ListSearch placeholder={own.search} onSearch={users.applySearch} />}
    >
      <MasterListBody
        list={list}
        error={actionError.text || loadError}
        onRetry={() => void reload()}
        empty={{ title: own.emptyTitle, body: own.emptyBody }}
      >
        {(rows) => (
          <>
            <div className="ConsoleRow AccountRow ConsoleTable-head" aria-hidden>
              <span>{common.user}</span>
              <span>{common.status}</span>
              <span>{own.company}</span>
              <span>{common.createdAt}</span>
              <span>{common.actions}</span>
            </div>
            <ul className="ConsoleRows">
              {rows.map((user) => (
                <MasterUserRow
                  key={user.id}
                  item={user}
                  busy={deletions.isAny || accounts.isBusy(user.id) || changes.has(user.id)}
                  currentUserId={accounts.currentUserId}
                  companies={companies.items ?? []}
                  onToggle={(target) => void accounts.onToggle(target, users.reload)}
                  onReset={accounts.onReset}
                  onCompanyChange={(...change) => void changeCompany(...change)}
                  onDelete={setDeleteTarget}
                />
              ))}
            </ul>
          </>
        )}
      </MasterListBody>
      {deleteTarget && (
        <DeleteUserDialog
          target={deleteTarget}
          during={deletions.during}
          onClose={() => setDeleteTarget(null)}
          onDeleted={() => void changes.during(deleteTarget.id, () => leaveRow(latest.current))}
        />
      )}
    </MasterSectionCard>
  );
}
