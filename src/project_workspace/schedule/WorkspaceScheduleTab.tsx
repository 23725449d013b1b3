import { ProjectScheduleTab } from '../../plan/ProjectScheduleTab';
import { useWorkspace } from '../page/workspaceContext';

/** Tells the plan what the page knows. */
export function WorkspaceScheduleTab() {
  const { project, members, people, userId, isOwnerOrAdmin, language } = useWorkspace();
  return <ProjectScheduleTab {...{ project, members, people, userId, isOwnerOrAdmin, language }} />;
}
