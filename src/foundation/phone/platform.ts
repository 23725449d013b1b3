/** What the phone's shells put on the page before any script of ours runs. */
type ShellMarks = {
  androidBridge?: unknown;
  webkit?: { messageHandlers?: { bridge?: unknown } };
};

type PhonePlatform = 'android' | 'ios';

/**
 * The shell that the page runs in, or null in a browser. Told by the shell's own marks, so that a
 * browser learns it without loading the bridge.
 */
export function phonePlatform(): PhonePlatform | null {
  const { androidBridge, webkit } = globalThis as ShellMarks;
  if (androidBridge) return 'android';
  return webkit?.messageHandlers?.bridge ? 'ios' : null;
}
