import { createContext } from 'react';

/** Where the dock draws each panel. A panel whose tab was never open has no element. */
type DockHosts = {
  elements: ReadonlyMap<string, HTMLElement>;
  /** The panels that reach the lower right corner of the window. */
  cornerPanelIds: readonly (string | undefined)[];
  isTranscriptShown: boolean;
};

export const DockHostsContext = createContext<DockHosts>({
  elements: new Map(),
  cornerPanelIds: [],
  isTranscriptShown: true,
});

/** Registers the element of a panel; the returned function removes it. */
export type RegisterDockHost = (panelId: string, element: HTMLElement) => () => void;

export const RegisterDockHostContext = createContext<RegisterDockHost>(() => () => {});

/** Brings the transcript into sight, wherever its tab is. */
export const ShowTranscriptContext = createContext<() => void>(() => {});
