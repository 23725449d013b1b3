import { useContext } from 'react';
import type { KeyboardEvent, ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { DockHostsContext } from './dockHosts';
import type { DockPanelId } from './dockPanels';

/** A panel's content. A portal draws it into its tab, so its state survives a move of the tab. */
export function RecordingDockPanel({
  panelId,
  children,
}: {
  panelId: DockPanelId;
  children: ReactNode;
}) {
  const { elements, cornerPanelIds } = useContext(DockHostsContext);
  const host = elements.get(panelId);
  if (!host) return null;

  /** F6 leads from a panel back to its tab. The kit can't do it: it hears no keys from a portal. */
  function returnToTab(event: KeyboardEvent<HTMLElement>) {
    const isOwn = event.currentTarget.contains(event.target as Node);
    if (event.key !== 'F6' || event.ctrlKey || event.shiftKey || !isOwn) return;
    event.preventDefault();
    event.currentTarget
      .closest('.flexlayout__layout')
      ?.querySelector<HTMLElement>(`[id^="flexlayout-tabbutton-recording-panel-${panelId}"]`)
      ?.focus();
  }

  return createPortal(
    <div
      role="presentation"
      className={`recording-dock-panel-content recording-dock-panel-${panelId}`}
      data-corner={cornerPanelIds.includes(panelId) || undefined}
      onKeyDown={returnToTab}
    >
      {children}
    </div>,
    host,
  );
}
