/** Older Safari has the same functions under names of its own; iPhones have none. */
type WithPrefix<Element> = Element & {
  webkitRequestFullscreen?: () => unknown;
  webkitExitFullscreen?: () => unknown;
  webkitFullscreenElement?: unknown;
};

/** Works only while a press is being handled. Where it is refused, the deck fills the window alone. */
export async function enterFullscreen(): Promise<void> {
  const page: WithPrefix<HTMLElement> = document.documentElement;
  try {
    await (page.requestFullscreen?.() ?? page.webkitRequestFullscreen?.());
  } catch {
    // The browser's choice, or the user's.
  }
}

export async function leaveFullscreen(): Promise<void> {
  const page: WithPrefix<Document> = document;
  if (!(page.fullscreenElement ?? page.webkitFullscreenElement)) return;
  try {
    await (page.exitFullscreen?.() ?? page.webkitExitFullscreen?.());
  } catch {
    // It was left meanwhile.
  }
}
