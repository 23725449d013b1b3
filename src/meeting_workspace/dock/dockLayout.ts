import { Model } from 'flexlayout-react';
import type {
  IGlobalAttributes,
  IJsonBorderNode,
  IJsonModel,
  IJsonTabNode,
  IJsonTabSetNode,
} from 'flexlayout-react';
import { isRecord } from '../../foundation/isRecord';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { dockPanelIds, isDockPanelId, recordingDockPanels } from './dockPanels';
import type { DockPanelId } from './dockPanels';
import { recordingDockTitles } from './recordingDock.texts';

/** An arrangement of the panels as it is stored, on the device and in the account. */
export type RecordingDockLayout = { version: 1; layout: IJsonModel };

const borderLocations = ['left', 'right'] as const;
const splitterSize = 6;

export const transcriptTabsetId = 'recording-dock-transcript';

const tabIdOf = (panelId: DockPanelId) => `recording-panel-${panelId}`;

/**
 * Adds `scope` to the ids of all tabs; "" gives the ids as they are stored. With two meetings on
 * the page, the kit would find the other one's tab by the same id.
 */
export function withTabScope(layout: IJsonModel, scope: string): IJsonModel {
  const rename = <Node extends StoredNode>(node: Node): Node => ({
    ...node,
    ...(isDockPanelId(node.component) && { id: tabIdOf(node.component) + scope }),
    ...(node.children && { children: node.children.map(rename) }),
  });
  // This cast is safe, as `rename` changes nothing but ids.
  const nodes = layout as { layout: StoredNode; borders?: StoredNode[] };
  return {
    ...layout,
    layout: rename(nodes.layout),
    borders: nodes.borders?.map(rename),
  } as IJsonModel;
}

export const recordingDockTab = (panelId: DockPanelId, name: string): IJsonTabNode => {
  const isTranscript = panelId === 'transcript';
  return {
    type: 'tab',
    id: tabIdOf(panelId),
    name,
    component: panelId,
    enableClose: recordingDockPanels[panelId].isCloseable,
    enableDrag: true,
    enableRename: false,
    enablePopout: false,
    minWidth: isTranscript ? 360 : 190,
    minHeight: isTranscript ? 260 : 150,
  };
};

const recordingDockBorder = (location: (typeof borderLocations)[number]): IJsonBorderNode => ({
  type: 'border',
  location,
  selected: -1,
  size: 340,
  minSize: 190,
  borderType: 'overlay',
  enableAutoHide: true,
  enableDrop: true,
  children: [],
});

export function defaultRecordingDockLayout(language: UiLanguage): IJsonModel {
  const tabset = (
    id: string,
    panelIds: readonly DockPanelId[],
    attributes: Partial<IJsonTabSetNode>,
  ): IJsonTabSetNode => ({
    type: 'tabset',
    id,
    selected: 0,
    ...attributes,
    children: panelIds.map((panelId) =>
      recordingDockTab(panelId, recordingDockTitles[language][panelId]),
    ),
  });

  return {
    global: {
      enableEdgeDock: true,
      enableEdgeDockIndicators: true,
      tabEnableClose: true,
      tabEnablePopout: false,
      tabEnableRename: false,
      tabEnableRenderOnDemand: true,
      tabSetEnableCloseButton: false,
      tabSetEnableDeleteWhenEmpty: true,
      tabSetEnableDivide: true,
      tabSetEnableDrag: true,
      tabSetEnableDrop: true,
      tabSetEnableMaximize: true,
      tabSetEnableSingleTabStretch: false,
      tabSetMinHeight: 150,
      tabSetMinWidth: 180,
    },
    borders: borderLocations.map(recordingDockBorder),
    layout: {
      type: 'row',
      id: 'recording-dock-root',
      weight: 100,
      children: [
        tabset('recording-dock-overview', ['summary', 'chat', 'important', 'documents'], {
          weight: 18,
          minWidth: 190,
        }),
        tabset(transcriptTabsetId, ['transcript'], { weight: 64, minWidth: 360 }),
        {
          type: 'row',
          id: 'recording-dock-right-column',
          weight: 18,
          children: [
            tabset('recording-dock-context', ['notes', 'info'], {
              weight: 45,
              minWidth: 190,
              minHeight: 180,
            }),
            tabset('recording-dock-people', ['participants', 'speakers'], {
              weight: 55,
              minWidth: 190,
              minHeight: 180,
            }),
          ],
        },
      ],
    },
  };
}

/** Settings that always apply, whatever a stored layout says. */
const fixedAttributes: IGlobalAttributes = {
  borderAutoSelectTabWhenClosed: false,
  borderAutoSelectTabWhenOpen: true,
  borderEnableAutoHide: true,
  borderEnableDrop: true,
  borderSize: 340,
  tabSetEnableSingleTabStretch: false,
};

/** Builds the kit's model. Panels that are in `current` as well keep what is drawn in them. */
export function buildRecordingDockModel(json: IJsonModel, current?: Model): Model {
  const borders = json.borders ?? [];
  const model = Model.fromJson(
    {
      ...json,
      global: { ...json.global, ...fixedAttributes },
      borders: [
        ...borders.filter(({ location }) => location !== 'left' && location !== 'right'),
        ...borderLocations.map((location): IJsonBorderNode => ({
          ...recordingDockBorder(location),
          ...borders.find((border) => border.location === location),
          type: 'border',
          location,
          borderType: 'overlay',
          enableAutoHide: true,
          enableDrop: true,
        })),
      ],
    },
    current,
  );
  // The kit measures its splitters once, for the model of that moment. Its types lack this method.
  (model as Model & { setSplitterSize: (size: number) => void }).setSplitterSize(splitterSize);
  return model;
}

type StoredNode = {
  type?: string;
  component?: unknown;
  name?: string;
  selected?: number;
  children?: StoredNode[];
};

/**
 * The stored layout, or null when it is of another version; throws when it is broken. The kit would
 * draw whatever it finds, so each known panel keeps one tab, and all other tabs are dropped.
 */
export function readRecordingDockLayout(text: string): IJsonModel | null {
  const record: unknown = JSON.parse(text);
  if (!isRecord(record) || record.version !== 1) return null;
  if (!isRecord(record.layout) || Object.keys(record.layout).length === 0) return null;
  const missing = new Set(dockPanelIds);

  const isFirstTab = (node: StoredNode): node is StoredNode & { component: DockPanelId } =>
    isDockPanelId(node.component) && missing.delete(node.component);

  const clean = (node: StoredNode): StoredNode => {
    const children = node.children ?? [];
    if (node.type === 'row') return { ...node, children: children.map(clean) };
    const tabs = children.filter(isFirstTab);
    const none = node.type === 'border' ? -1 : 0;
    const openTab = children[node.selected ?? none];
    return {
      ...node,
      selected: Math.max(
        none,
        tabs.findIndex((tab) => tab === openTab),
      ),
      children: tabs.map(({ component, name }) => recordingDockTab(component, name ?? '')),
    };
  };

  // Other faults show when the kit builds or draws the layout, see `recover` in DockArrangement.ts.
  const stored = record.layout as { layout: StoredNode; borders?: StoredNode[] };
  const layout = clean(stored.layout);
  const borders = stored.borders?.map(clean);
  if (missing.size === dockPanelIds.length) throw new Error('The layout has none of the panels.');
  return { ...stored, layout, borders, subLayouts: {} } as IJsonModel;
}
