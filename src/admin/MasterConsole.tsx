import { type ReactNode, useState } from 'react';
import { apiClient } from '../foundation/api/apiClient';
import { reloadServerList } from '../foundation/lists/serverLists';
import type { MasterUser } from '../foundation/records/master';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { ResetPasswordDialog } from './account/ResetPasswordDialog';
import { type IssuedPassword, PasswordNotice } from './account/PasswordNotice';
import { MasterCompaniesPanel } from './companies/MasterCompaniesPanel';
import { consoleNavItems, type MasterMode } from './consoleNavItems';
import { MasterDashboard } from './dashboard/MasterDashboard';
import { useBusyIds } from './lists/useBusyIds';
import { masterPath } from './lists/useMasterList';
import { MasterProjectsPanel } from './projects/MasterProjectsPanel';
import { MasterRequestsPanel } from './requests/MasterRequestsPanel';
import { useMasterTexts } from './texts/useMasterTexts';
import { MasterUsersPanel } from './users/MasterUsersPanel';

type MasterConsoleProps = { mode: MasterMode; currentUserId: string };

/** The panel of one mode, and what the panels share: account actions and the passwords issued. */
export function MasterConsole({ mode, currentUserId }: MasterConsoleProps) {
  const { texts } = useMasterTexts();
  const busy = useBusyIds();
  const [issued, setIssued] = useState<readonly IssuedPassword[]>([]);
  const [resetTarget, setResetTarget] = useState<MasterUser | null>(null);

  useAppShellConfig({
    title: texts.pageTitles[mode],
    backHref: '/dashboard',
    navItems: consoleNavItems(texts),
  });

  const accounts = {
    isBusy: busy.has,
    currentUserId,
    onToggle: async (
      { id, is_admin: isAdmin, enabled }: MasterUser,
      reload: () => Promise<unknown>,
    ) => {
      if (isAdmin && enabled) return;
      const path = `${masterPath}/users/${encodeURIComponent(id)}/status`;
      await busy.during(id, async () => {
        // When it fails, the row says how the account is by now.
        await apiClient.patch(path, { enabled: !enabled }).catch(() => undefined);
        await reload();
      });
    },
    onReset: (user: MasterUser) => {
      if (user.id !== currentUserId) setResetTarget(user);
    },
  };

  // Each stays until it is closed: nobody can ask for it again. Of one account only the newest is valid.
  const onPasswordIssued = (latest: IssuedPassword) =>
    setIssued((all) => [latest, ...all.filter(({ email }) => email !== latest.email)]);

  async function resetPassword({ id, name, email }: MasterUser) {
    try {
      await busy.during(id, async () => {
        const { data } = await apiClient.post<{ temporary_password: string }>(
          `${masterPath}/users/${encodeURIComponent(id)}/reset-password`,
        );
        onPasswordIssued({ name, email, password: data.temporary_password });
        setResetTarget(null);
      });
    } catch {
      // The question stays open, and can be answered again. The account may be gone, though.
      void reloadServerList(`${masterPath}/users`);
    }
  }

  const panels: Record<MasterMode, ReactNode> = {
    dashboard: <MasterDashboard accounts={accounts} onPasswordIssued={onPasswordIssued} />,
    users: <MasterUsersPanel accounts={accounts} />,
    companies: <MasterCompaniesPanel />,
    projects: <MasterProjectsPanel />,
    requests: <MasterRequestsPanel pageSize={20} paginated onPasswordIssued={onPasswordIssued} />,
  };

  return (
    <div className="MasterWorkspace">
      <title>{texts.pageTitles[mode]}</title>
      {/* On screen it stands in the frame's header. */}
      <h1 className="VisuallyHidden">{texts.pageTitles[mode]}</h1>
      {issued.map((each) => (
        <PasswordNotice
          key={`${each.email} ${each.password}`}
          issued={each}
          onClose={() => setIssued((all) => all.filter((other) => other !== each))}
        />
      ))}
      {panels[mode]}
      {resetTarget && (
        <ResetPasswordDialog
          target={resetTarget}
          busy={busy.has(resetTarget.id)}
          onCancel={() => setResetTarget(null)}
          onConfirm={() => void resetPassword(resetTarget)}
        />
      )}
    </div>
  );
}
