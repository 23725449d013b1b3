import { Actions, Model, TabNode, TabSetNode } from 'flexlayout-react';
import type { IJsonModel } from 'flexlayout-react';
import { nodesOf } from './dockModel';
import { isDockPanelId } from './dockPanels';
import type { DockPanelId } from './dockPanels';

/** Tabs opened in place of one that has no panel on this screen, by id, with the id of that one. */
export type StandIns = Map<string, string>;

/** Opens the next tab wherever the open one has no panel on this screen. */
export function openStandIns(
  model: Model,
  availablePanelIds: readonly DockPanelId[],
  standIns: StandIns,
): void {
  const hasPanel = (tab: TabNode) => {
    const panelId = tab.getComponent();
    return isDockPanelId(panelId) && availablePanelIds.includes(panelId);
  };
  for (const tabset of nodesOf(model)) {
    const open = tabset instanceof TabSetNode && tabset.getSelectedNode();
    if (!open || hasPanel(open)) continue;
    const tabs = tabset.getTabNodes();
    const standIn = [...tabs.slice(tabs.indexOf(open)), ...tabs].find(hasPanel);
    if (!standIn) continue;
    standIns.set(standIn.getId(), open.getId());
    openTab(standIn);
  }
}

/** The layout for storage, with the tabs that the user chose in place of the stand-ins. */
export function layoutWithoutStandIns(model: Model, standIns: StandIns): IJsonModel {
  const copy = Model.fromJson(model.toJson());
  for (const [standInId, tabId] of standIns) {
    const standIn = copy.getNodeById(standInId);
    const tab = copy.getNodeById(tabId);
    const isOpen = standIn instanceof TabNode && standIn.isSelected();
    if (isOpen && tab instanceof TabNode && tab.getParent() === standIn.getParent()) openTab(tab);
  }
  return copy.toJson();
}

/** `selectTab` would also make the tab set the active one. */
function openTab(tab: TabNode): void {
  const tabset = tab.getParent();
  if (!(tabset instanceof TabSetNode)) return;
  const selected = tabset.getTabNodes().indexOf(tab);
  tab.getModel().doAction(Actions.updateNodeAttributes(tabset.getId(), { selected }));
}
