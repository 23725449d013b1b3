import { useEffect, useState } from 'react';

const pageFields = ':is(textarea, [type="text"], [type="number"], [type="search"])';

/** Whether the focus is in a text field of the page: on phones the chat's button would lie over it. */
export function usePageTyping(): boolean {
  const [isTyping, setIsTyping] = useState(false);
  useEffect(() => {
    const controller = new AbortController();
    const follow = () =>
      setIsTyping(document.activeElement?.matches(`.AppShell-page ${pageFields}`) ?? false);
    follow();
    document.addEventListener('focusin', follow, controller);
    document.addEventListener('focusout', follow, controller);
    return () => controller.abort();
  }, []);
  return isTyping;
}
