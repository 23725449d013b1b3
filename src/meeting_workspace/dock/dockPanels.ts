type DockPanel = {
  isCloseable: boolean;
  /** Whether the tab goes on a screen without this panel. Others stay, for the next meeting. */
  leaves: boolean;
};

export const recordingDockPanels = {
  summary: { isCloseable: true, leaves: false },
  important: { isCloseable: true, leaves: true },
  documents: { isCloseable: true, leaves: true },
  chat: { isCloseable: true, leaves: false },
  transcript: { isCloseable: false, leaves: false },
  notes: { isCloseable: true, leaves: true },
  info: { isCloseable: true, leaves: true },
  participants: { isCloseable: true, leaves: true },
  speakers: { isCloseable: true, leaves: true },
} satisfies Record<string, DockPanel>;

export type DockPanelId = keyof typeof recordingDockPanels;

export const isDockPanelId = (id: unknown): id is DockPanelId =>
  typeof id === 'string' && Object.hasOwn(recordingDockPanels, id);

export const dockPanelIds: readonly DockPanelId[] =
  Object.keys(recordingDockPanels).filter(isDockPanelId);
