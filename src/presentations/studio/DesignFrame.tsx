import { useEffect, useRef } from 'react';
import { withLinksInside } from './withLinksInside';

/**
 * A design as it would work. It has a page of its own, since one written into ours would fall under the
 * app's content policy, which lets no foreign script run.
 */
export function DesignFrame({ title, html }: { title: string; html: string }) {
  const frame = useRef<HTMLIFrameElement>(null);

  useEffect(() => {
    const fill = ({ source, data }: MessageEvent) => {
      const page = frame.current?.contentWindow;
      if (!page || source !== page || data !== 'velmio:design-page-ready') return;
      // A page without an origin can't be named.
      page.postMessage(withLinksInside(html), '*');
    };
    window.addEventListener('message', fill);
    return () => window.removeEventListener('message', fill);
  }, [html]);

  return (
    <iframe
      // Another screen gets a frame of its own, and leaves no entry in the browser's history.
      key={html}
      ref={frame}
      className="DesignPreview-page"
      title={title}
      // Without "allow-same-origin": what the machine wrote must not read the app's storage.
      sandbox="allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox"
      src="/design.html"
    />
  );
}
