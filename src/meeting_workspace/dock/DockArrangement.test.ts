/*
 * Tests `DockArrangement` with the real model of flexlayout-react, but without drawing anything.
 * Storage is a map, time is faked, and each saved layout is also collected in `persisted`. A
 * typical test opens a dock, sends it the actions of the kit and compares the places of the tabs,
 * written as short strings by `placesIn`. Since saving waits for a timer, the helpers run the
 * timers out before they return; tests about the timing itself work on the model directly.
 */
import { Actions, DockLocation } from 'flexlayout-react';
import type { IJsonModel } from 'flexlayout-react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DockArrangement } from './DockArrangement';
import type { DockArrangementOptions } from './DockArrangement';
import { defaultRecordingDockLayout } from './dockLayout';
import type { RecordingDockLayout } from './dockLayout';
import { dockPanelIds } from './dockPanels';

const storageKey = 'dock';
const stored = new Map<string, string>();
const persisted: RecordingDockLayout[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('localStorage', {
    // A map yields undefined for a missing key, but localStorage yields null, and
    // `DockArrangement` compares with null.
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // Both collections are emptied in place, because the stubbed storage and `options` hold on to
  // these very objects. Without this, a layout saved by one test would be opened by the next.
  stored.clear();
  persisted.length = 0;
});

const options: DockArrangementOptions = {
  storageKey,
  language: 'en',
  availablePanelIds: dockPanelIds,
  onLayoutPersist: (record) => persisted.push(record),
};

/**
 * Opening schedules a save, which the timers run out here. What fitting the layout to the screen
 * has changed is therefore in `persisted` already when this returns.
 */
function openDock(changes: Partial<DockArrangementOptions> = {}): DockArrangement {
  const dock = new DockArrangement({ ...options, ...changes });
  dock.open();
  vi.runAllTimers();
  return dock;
}

/** Runs an action as the kit does, which calls `intercept` first. */
function act(dock: DockArrangement, action: Parameters<DockArrangement['intercept']>[0]): void {
  // The answer may be another action than the one passed in, or undefined when nothing is to
  // happen. Only the answer is run, which is how closing a tab can end in parking it.
  const allowed = dock.intercept(action);
  if (allowed) dock.getSnapshot().model.doAction(allowed);
  vi.runAllTimers();
}

const tabId = (panelId: string) => `recording-panel-${panelId}`;
const close = (dock: DockArrangement, panelId: string) =>
  act(dock, Actions.deleteTab(tabId(panelId)));

/**
 * Covers rows, tab sets, edges and tabs alike, hence the optional fields. `name` is unknown
 * because one test stores an object there.
 */
type Node = {
  type?: string;
  id?: string;
  location?: string;
  component?: string;
  name?: unknown;
  selected?: number;
  children?: Node[];
};

const allNodes = (node: Node): Node[] => [node, ...(node.children ?? []).flatMap(allNodes)];
/**
 * The edges lie beside the layout tree in the kit's JSON; without them parked tabs would not be
 * found.
 */
const nodesIn = ({ layout, borders = [] }: IJsonModel): Node[] =>
  [layout, ...borders].flatMap((node) => allNodes(node as Node));

/** The panels of each tab set and edge; a star marks the open one. */
function placesIn(layout: IJsonModel): Record<string, string> {
  // Keeps only nodes that hold tabs directly. Rows drop out, and so do empty tab sets and edges,
  // which is why `defaultPlaces` names no edge.
  const holders = nodesIn(layout).filter(({ children }) => children?.[0]?.type === 'tab');
  // The kit leaves out `selected` at its default: the first tab for a tab set, none (-1) for an
  // edge. So "notes" and "info" in `recording-dock-context` without `selected` become `context:
  // 'notes* info'`, while a closed edge gets no star.
  return Object.fromEntries(
    holders.map(({ id, location, selected = location ? -1 : 0, children = [] }) => [
      location ?? id?.replace('recording-dock-', ''),
      children.map(({ component }, at) => `${component}${at === selected ? '*' : ''}`).join(' '),
    ]),
  );
}
const placesOf = (dock: DockArrangement) => placesIn(dock.getSnapshot().model.toJson());

const defaultPlaces = {
  overview: 'summary* chat important documents',
  transcript: 'transcript*',
  context: 'notes* info',
  people: 'participants* speakers',
};

it('closes a tab by parking it at the edge, whence it opens over the others', () => {
  const dock = openDock();
  // The default layout counts as saved from the start, so merely opening the dock stores nothing.
  expect(persisted).toEqual([]);
  // The transcript is closed too but stays in its place. The others go to the edges in the order
  // of closing, so "summary" precedes "participants" on the left.
  for (const panelId of ['summary', 'notes', 'participants', 'transcript']) close(dock, panelId);
  const parked = {
    overview: 'chat* important documents',
    transcript: 'transcript*',
    context: 'info*',
    people: 'speakers*',
    left: 'summary participants',
    right: 'notes',
  };
  expect(placesOf(dock)).toEqual(parked);
  // Closing a closed tab changes nothing.
  close(dock, 'notes');
  expect(placesOf(dock)).toEqual(parked);
  act(dock, Actions.selectTab(tabId('notes')));
  expect(placesOf(dock)).toEqual({ ...parked, right: 'notes*' });
  // Closing a tab that is open at the edge only folds it back; it stays parked there.
  close(dock, 'notes');
  expect(placesOf(dock)).toEqual(parked);
  // A second dock on the same storage key shows that the parked tabs were saved and are read back.
  expect(placesOf(openDock())).toEqual(parked);
});

// Each row names a damage, does it to a layout and gives the places expected after mending. In the
// first, `selected: 2` points past two tabs, and the whole extra set disappears. A missing
// transcript is added to the overview and opened, whereas a missing summary is appended closed,
// leaving "chat" open as the first tab.
it.each<[string, (layout: { layout: Node; borders: Node[] }) => unknown, Record<string, string>]>([
  [
    'tabs of one panel twice, or of none',
    ({ layout }) =>
      layout.children?.push({
        type: 'tabset',
        id: 'more',
        selected: 2,
        children: [
          { type: 'tab', component: 'notes' },
          { type: 'tab', component: 'ads' },
        ],
      }),
    defaultPlaces,
  ],
  [
    'names that are no text',
    ({ layout }) => allNodes(layout).forEach((node) => (node.name = { en: 'Notes' })),
    defaultPlaces,
  ],
  [
    'no transcript',
    ({ layout }) => (layout.children![1]!.children = []),
    {
      overview: 'summary chat important documents transcript*',
      context: 'notes* info',
      people: 'participants* speakers',
    },
  ],
  [
    'no summary',
    ({ layout }) => layout.children![0]!.children!.shift(),
    { ...defaultPlaces, overview: 'chat* important documents summary' },
  ],
])('mends a stored layout with %s', (_name, spoil, places) => {
  // The rows change the layout in place, so they get a copy of their own.
  const layout = structuredClone(defaultRecordingDockLayout('en'));
  spoil(layout as never);
  stored.set(storageKey, JSON.stringify({ version: 1, layout }));
  const { model } = openDock().getSnapshot();
  expect(placesIn(model.toJson())).toEqual(places);
  // The title must be right in each case, which matters most where the names were replaced by
  // objects.
  expect(nodesIn(model.toJson()).find(({ component }) => component === 'info')?.name).toBe(
    'Meeting info',
  );
});

it.each([
  ['no JSON', '{', false],
  [
    'nothing that has a panel',
    '{"version":1,"layout":{"layout":{"type":"row","children":[{}]}}}',
    false,
  ],
  ['another version', '{"version":2,"layout":{"layout":{}}}', true],
  ['no layout', '{"version":1,"layout":{}}', true],
])('opens the default layout where %s is stored', (_name, text, isKept) => {
  stored.set(storageKey, text);
  expect(placesOf(openDock())).toEqual(defaultPlaces);
  // An error while reading or building removes the entry. A text that merely yields no layout is
  // left alone, and as the default counts as saved, no later write replaces it.
  expect(stored.has(storageKey)).toBe(isKept);
});

it('fits the tabs to the screen and its language, and saves that once', () => {
  const availablePanelIds = [
    'summary',
    'important',
    'chat',
    'transcript',
    'info',
    'participants',
  ] as const;
  const dock = openDock({ availablePanelIds });
  // The order comes from the layout, not from the list of panels: "chat" stays before "important",
  // although the list has them the other way round.
  expect(placesOf(dock)).toEqual({
    overview: 'summary* chat important',
    transcript: 'transcript*',
    context: 'info*',
    people: 'participants*',
  });
  expect(persisted).toHaveLength(1);
  // The storage key is the same, so nothing is read again; the tabs of the current model are
  // renamed. The waiting save restarts with each change, so that together they give one more
  // record.
  dock.update({ ...options, availablePanelIds, language: 'ja' });
  vi.runAllTimers();
  expect(persisted).toHaveLength(2);
  expect(JSON.parse(stored.get(storageKey) ?? '')).toEqual(persisted[1]);
  expect(nodesIn(persisted[1]!.layout).find(({ component }) => component === 'info')?.name).toBe(
    '会議情報',
  );
});

it('shows the next tab in place of one without a panel, but stores the choice of the user', () => {
  const dock = openDock({ availablePanelIds: dockPanelIds.filter((id) => id !== 'summary') });
  expect(placesOf(dock).overview).toBe('summary chat* important documents');
  expect(persisted).toEqual([]);
  close(dock, 'notes');
  expect(placesIn(persisted[0]!.layout)).toEqual({
    ...defaultPlaces,
    context: 'info*',
    right: 'notes',
  });
});

it('saves a change 180 ms later, unless the screen is left or all is as before', () => {
  // Not made by `openDock`, which would run the timers out and drop the function that `open`
  // returns.
  const dock = new DockArrangement(options);
  const leave = dock.open();
  const { model } = dock.getSnapshot();
  model.doAction(Actions.selectTab(tabId('info')));
  vi.advanceTimersByTime(179);
  expect(persisted).toHaveLength(0);
  vi.advanceTimersByTime(1);
  expect(persisted).toHaveLength(1);
  model.doAction(Actions.selectTab(tabId('notes')));
  // Back at the state saved last: the timer fires, finds the same text and saves nothing.
  model.doAction(Actions.selectTab(tabId('info')));
  vi.runAllTimers();
  expect(persisted).toHaveLength(1);
  model.doAction(Actions.selectTab(tabId('notes')));
  leave();
  vi.runAllTimers();
  expect(persisted).toHaveLength(1);
});

it('fills the dock with the transcript, wherever else it was full of', () => {
  const dock = openDock();
  const { model } = dock.getSnapshot();
  act(dock, Actions.maximizeToggle('recording-dock-people'));
  dock.toggleTranscriptFocus();
  expect(model.getMaximizedTabset()?.getId()).toBe('recording-dock-transcript');
  expect(dock.getSnapshot().isTranscriptFocused).toBe(true);
  dock.toggleTranscriptFocus();
  expect(dock.getSnapshot().isTranscriptFocused).toBe(false);
  // The index -1 appends the tab to the left edge, and the last argument keeps it from being
  // opened.
  act(dock, Actions.moveNode(tabId('transcript'), 'border_left', DockLocation.CENTER, -1, false));
  dock.toggleTranscriptFocus();
  // At an edge the transcript has no tab set that could fill the dock, so the toggle neither
  // maximizes nor opens anything.
  expect(model.getMaximizedTabset()).toBeUndefined();
  expect(placesOf(dock).left).toBe('transcript');
});

it('resets at once, and tells so even when all is as before', () => {
  const dock = openDock();
  close(dock, 'notes');
  dock.reset();
  expect(placesIn(persisted[1]!.layout)).toEqual(defaultPlaces);
  dock.reset();
  // One closed tab and two resets make three records. `reset` forgets the text saved last and
  // saves without the timer, so even an unchanged layout is handed on.
  expect(persisted).toHaveLength(3);
});

it("takes over another user's layout", () => {
  const dock = openDock();
  close(dock, 'notes');
  dock.update({ ...options, storageKey: 'new user' });
  // Nothing is stored under the new key, so the current arrangement stays on the screen.
  expect(placesOf(dock).right).toBe('notes');
  const other = defaultRecordingDockLayout('en');
  stored.set('other', JSON.stringify({ version: 1, layout: other }));
  // This key has a stored layout, which replaces the one shown.
  dock.update({ ...options, storageKey: 'other' });
  expect(placesOf(dock)).toEqual(defaultPlaces);
});
