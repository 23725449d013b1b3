import { useEffect, useState } from 'react';

/** Less than this is a trembling finger. */
const leastStepPx = 8;

/** Whether the page was last scrolled down, and there is more of it to come. */
export function usePageReading(): boolean {
  const [isReading, setIsReading] = useState(false);
  useEffect(() => {
    // Wherever the page stands: to ask for it now would lay out the page one time more.
    let lastY = 0;
    function follow() {
      const { scrollHeight, clientHeight } = document.documentElement;
      const y = window.scrollY;
      // Beyond its ends the page of an iPhone springs back.
      const isAtEnd = y <= 0 || y >= scrollHeight - clientHeight - 1;
      if (!isAtEnd && Math.abs(y - lastY) < leastStepPx) return;
      setIsReading(!isAtEnd && y > lastY);
      lastY = y;
    }
    window.addEventListener('scroll', follow, { passive: true });
    return () => window.removeEventListener('scroll', follow);
  }, []);
  return isReading;
}
