import { tabPanels } from './page/tabPanels';
import { readProjectAhead } from './page/useProject';
import { readTab } from './page/workspaceTabs';

/** Gets what a project's address shows, before its page is drawn for the first time. */
export async function prepareProject(address: string): Promise<void> {
  const query = new URLSearchParams(address);
  const projectId = query.get('id')?.trim();
  await Promise.all([
    tabPanels[readTab(query.get('tab'))].preload(),
    projectId && readProjectAhead(projectId),
  ]);
}
