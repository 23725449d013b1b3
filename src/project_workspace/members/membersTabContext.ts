import { createContext, useContext } from 'react';
import type { useMemberSaves } from './useMemberSaves';

/** What every row of the members tab needs. It changes seldom: typing draws no row again. */
export type MembersTab = ReturnType<typeof useMemberSaves>['actions'] & {
  /** The list is being saved: until then nothing else may change it. */
  isLocked: boolean;
  /** Every skill that somebody in the project has. */
  skillSuggestions: readonly string[];
  /** Typed but not added yet, by member. Outlives a row that a filter hides, or a closed sheet. */
  skillInputs: Map<string, string>;
  showDetails: (userId: string) => void;
  askToRemove: (userId: string) => void;
  askToRemoveSkill: (userId: string, tag: string) => void;
};

export const MembersTabContext = createContext<MembersTab | null>(null);

export function useMembersTab(): MembersTab {
  const tab = useContext(MembersTabContext);
  if (!tab) throw new Error('useMembersTab must be used in the members tab');
  return tab;
}
