/** The engine cuts an address at its commas, and a "%" that escapes nothing stops it for good. */
function canEngineShow(address: string): boolean {
  if (address.startsWith('data:')) return true;
  try {
    decodeURI(address);
  } catch {
    return false;
  }
  return !address.includes(',');
}

/** Hides pictures from the engine that would break it. The viewer's frame shows them all the same. */
export function leavePicturesToFrame(root: Element): void {
  for (const section of root.querySelectorAll('section[data-background-image]')) {
    if (!canEngineShow(section.getAttribute('data-background-image') ?? '')) {
      section.removeAttribute('data-background-image');
    }
  }
}
