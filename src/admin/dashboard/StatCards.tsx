/*
 * Shows four dashboard totals as cards. The same cards are built with or without stats: while
 * stats is missing each value is undefined and the group is marked busy, so number and order of
 * the cards do not change.
 */
import type { MasterDashboardSummary } from '../../foundation/records/master';
import { CircleCheck, FolderOpen, UserRoundCheck, Users } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterStatCard } from '../widgets/MasterStatCard';

/** The four figures; without them, what holds their place. */
export function StatCards({ stats }: Pick<MasterDashboardSummary, 'stats'>) {
  const { dashboard: own } = useMasterTexts().texts;
  // The const assertion keeps each tone a literal type such as amber, where a plain array would
  // widen it to string.
  const cards = [
    { label: own.totalUsers, value: stats?.users_total, icon: Users, tone: 'blue' },
    {
      label: own.pendingUsers,
      value: stats?.users_pending_activation,
      icon: UserRoundCheck,
      tone: 'amber',
    },
    { label: own.enabledUsers, value: stats?.users_enabled, icon: CircleCheck, tone: 'green' },
    { label: own.totalProjects, value: stats?.projects_total, icon: FolderOpen, tone: 'blue' },
  ] as const;
  return (
    <div className="StatCards" aria-busy={!stats}>
      {cards.map((card) => (
        <MasterStatCard key={card.label} {...card} />
      ))}
    </div>
  );
}
