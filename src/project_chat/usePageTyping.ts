import { useEffect, useState } from 'react';

/** Not the chat's own: its button must be there for the focus to come back to when the panel closes. */
const pageFields =
  '.AppShell-page :is(textarea, [type="text"], [type="number"], [type="search"]):not(.ProjectChat-panel *)';

/** Whether the focus is in a text field of the page: on phones the chat's button would lie over it. */
export function usePageTyping(): boolean {
  const [isTyping, setIsTyping] = useState(false);
  useEffect(() => {
    const controller = new AbortController();
    const follow = () => setIsTyping(document.activeElement?.matches(pageFields) ?? false);
    follow();
    document.addEventListener('focusin', follow, controller);
    document.addEventListener('focusout', follow, controller);
    return () => controller.abort();
  }, []);
  return isTyping;
}
