import { createContext, useContext } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Project, ProjectMember } from '../../foundation/records/project';
import type { Notices } from './Notices';
import type { People } from './usePeople';

/** What every tab of a project knows. */
export type Workspace = {
  project: Project;
  /** In the server's order; the record's own list is never missing here. */
  members: readonly ProjectMember[];
  people: People;
  language: UiLanguage;
  /** The signed-in user. */
  userId: string;
  isSubproject: boolean;
  /** May change what the project's members share. */
  isOwnerOrAdmin: boolean;
  /** May add people, change their roles, and delete the project. */
  canManageMembers: boolean;
  /** With a way back to the tab that is open now. */
  openMemberProfile: (userId: string) => void;
  /** Short messages over the page, which outlive a change of tab. */
  notices: Notices;
};

export const WorkspaceContext = createContext<Workspace | null>(null);

export function useWorkspace(): Workspace {
  const workspace = useContext(WorkspaceContext);
  if (!workspace) throw new Error('useWorkspace must be used on the page of a project');
  return workspace;
}
