/** Older Safari has the same functions under names of its own; iPhones have none. */
type WithPrefix<Element> = Element & {
  webkitRequestFullscreen?: () => unknown;
  webkitExitFullscreen?: () => unknown;
  webkitFullscreenElement?: unknown;
};

/** Browsers take a moment, in which the deck may be closed again. */
let entering: Promise<void> | undefined;

/** Works only while a press is being handled. Where it is refused, the deck fills the window alone. */
export const enterFullscreen = (): Promise<void> => (entering = askForFullscreen());

async function askForFullscreen(): Promise<void> {
  const page: WithPrefix<HTMLElement> = document.documentElement;
  try {
    await (page.requestFullscreen?.() ?? page.webkitRequestFullscreen?.());
  } catch {
    // The browser's choice, or the user's.
  }
}

export async function leaveFullscreen(): Promise<void> {
  await entering;
  const page: WithPrefix<Document> = document;
  if (!(page.fullscreenElement ?? page.webkitFullscreenElement)) return;
  try {
    await (page.exitFullscreen?.() ?? page.webkitExitFullscreen?.());
  } catch {
    // It was left meanwhile.
  }
}
