import {
  Actions,
  BorderNode,
  DockLocation,
  Orientation,
  RowNode,
  TabNode,
  TabSetNode,
} from 'flexlayout-react';
import type { Action, Model, Node } from 'flexlayout-react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { findDockTabsetFor } from '../../foundation/stores/recordingDockLayout';
import { recordingDockTab, transcriptTabsetId } from './dockLayout';
import { dockPanelIds, isDockPanelId, recordingDockPanels } from './dockPanels';
import type { DockPanelId } from './dockPanels';
import { recordingDockTitles } from './recordingDock.texts';

/** The panels that a screen offers, and the language of their titles. */
export type DockContents = {
  availablePanelIds: readonly DockPanelId[];
  language: UiLanguage;
  /** See `withTabScope`. */
  tabScope?: string;
};

/** All nodes as they stand. The kit's own search by id also finds tab sets that it has dropped. */
export function nodesOf(model: Model): Node[] {
  const nodes: Node[] = [];
  model.visitNodes((node) => nodes.push(node));
  return nodes;
}

const findDockTab = (model: Model, panelId: DockPanelId): TabNode | undefined =>
  nodesOf(model).find(
    (node): node is TabNode => node instanceof TabNode && node.getComponent() === panelId,
  );

function addDockTab(
  model: Model,
  panelId: DockPanelId,
  {
    language,
    tabScope = '',
    tabsetId,
    select,
  }: Omit<DockContents, 'availablePanelIds'> & { tabsetId: string; select: boolean },
): void {
  const tab = recordingDockTab(panelId, recordingDockTitles[language][panelId]);
  const ownTab = { ...tab, id: `${tab.id}${tabScope}` };
  model.doAction(Actions.addTab(ownTab, tabsetId, DockLocation.CENTER, -1, select));
}

/** Takes away the tabs of panels that the screen lacks, adds those that must be there, titles all. */
export function arrangeDockTabs(model: Model, contents: DockContents): void {
  const { availablePanelIds, language, tabScope } = contents;
  for (const panelId of dockPanelIds) {
    const tab = findDockTab(model, panelId);
    const isGone = recordingDockPanels[panelId].leaves && !availablePanelIds.includes(panelId);
    if (tab && isGone) model.doAction(Actions.deleteTab(tab.getId()));
  }

  if (!findDockTab(model, 'transcript')) {
    const tabsets = nodesOf(model).filter((node) => node instanceof TabSetNode);
    const tabset = tabsets.find((node) => node.getId() === transcriptTabsetId) ?? tabsets[0];
    if (tabset) {
      addDockTab(model, 'transcript', {
        language,
        tabScope,
        tabsetId: tabset.getId(),
        select: true,
      });
    }
  }
  for (const panelId of ['summary', 'chat'] as const) {
    const tabsetId =
      availablePanelIds.includes(panelId) && findDockTabsetFor(model.toJson(), panelId);
    if (tabsetId) addDockTab(model, panelId, { language, tabScope, tabsetId, select: false });
  }

  for (const panelId of dockPanelIds) {
    const tab = findDockTab(model, panelId);
    const title = recordingDockTitles[language][panelId];
    if (tab && tab.getName() !== title) model.doAction(Actions.renameTab(tab.getId(), title));
  }
}

/** Whether the transcript's tab set fills the dock. */
export function isTranscriptFocused(model: Model): boolean {
  const tabset = findDockTab(model, 'transcript')?.getParent();
  return tabset instanceof TabSetNode && tabset.isMaximized();
}

/** Whether the transcript is on screen: not behind another tab, at an edge, or behind a full panel. */
export function isTranscriptShown(model: Model): boolean {
  const tab = findDockTab(model, 'transcript');
  const holder = tab?.getParent();
  if (holder instanceof BorderNode) return holder.getSelectedNode() === tab;
  if (!(holder instanceof TabSetNode) || holder.getSelectedNode() !== tab) return false;
  return holder === (model.getMaximizedTabset() ?? holder);
}

/** Brings the transcript into sight: from behind another tab, from an edge, from behind a full panel. */
export function showTranscript(model: Model): void {
  const tab = findDockTab(model, 'transcript');
  if (!tab || isTranscriptShown(model)) return;
  const full = model.getMaximizedTabset();
  if (full && full !== tab.getParent()) model.doAction(Actions.maximizeToggle(full.getId()));
  if (!isTranscriptShown(model)) model.doAction(Actions.selectTab(tab.getId()));
}

/** Fills the dock with the transcript, or gives the other panels their room back. */
export function toggleTranscriptFocus(model: Model): void {
  const tab = findDockTab(model, 'transcript');
  const tabset = tab?.getParent();
  if (!tab || !(tabset instanceof TabSetNode)) return;
  model.doAction(Actions.selectTab(tab.getId()));
  // If another tab set fills the dock, this also ends that.
  model.doAction(Actions.maximizeToggle(tabset.getId()));
}

/** The edge that a closed tab waits at: the nearer one, and by turns for tab sets that are stacked. */
function closedTabBorder(tabset: TabSetNode): 'border_left' | 'border_right' {
  const row = tabset.getParent();
  if (!(row instanceof RowNode)) return 'border_right';
  const siblings = row.getChildren();
  const isFirstHalf = (siblings.indexOf(tabset) + 0.5) / siblings.length < 0.5;
  const isHorizontal = row.getOrientation() === Orientation.HORZ;
  return isFirstHalf === isHorizontal ? 'border_left' : 'border_right';
}

/** What happens in place of an action of the user: a closed tab is parked at an edge, never lost. */
export function interceptDockAction(model: Model, action: Action): Action | undefined {
  if (action.type !== Actions.DELETE_TAB) return action;
  const tab = model.getNodeById(String(action.data.node));
  if (!(tab instanceof TabNode)) return action;
  const panelId = tab.getComponent();
  if (!isDockPanelId(panelId) || !recordingDockPanels[panelId].isCloseable) return undefined;

  const parent = tab.getParent();
  // Selecting the open tab of an edge closes it.
  if (parent instanceof BorderNode) {
    return parent.getSelectedNode() === tab ? Actions.selectTab(tab.getId()) : undefined;
  }
  const border = parent instanceof TabSetNode && model.getNodeById(closedTabBorder(parent));
  return border
    ? Actions.moveNode(tab.getId(), border.getId(), DockLocation.CENTER, -1, false)
    : undefined;
}

/** The panels that reach the lower right corner, where other things float over the window. */
export function cornerPanelIds(model: Model): (string | undefined)[] {
  let last: Node | undefined = model.getMaximizedTabset() ?? model.getRootRow();
  while (last instanceof RowNode) last = last.getChildren().at(-1);
  const holders = [last, model.getNodeById('border_right')];
  return holders.map((holder) =>
    holder instanceof TabSetNode || holder instanceof BorderNode
      ? holder.getSelectedNode()?.getComponent()
      : undefined,
  );
}
