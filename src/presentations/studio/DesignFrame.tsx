import { useEffect, useRef } from 'react';
import { withLinksInside } from './withLinksInside';

/**
 * A design as it would work. It has a page of its own, since one written into ours would fall under the
 * app's content policy, which lets no foreign script run.
 */
export function DesignFrame({ title, html }: { title: string; html: string }) {
  const frame = useRef<HTMLIFrameElement>(null);

  useEffect(() => {
    const page = frame.current?.contentWindow;
    // A page without an origin can't be named.
    const fill = () => page?.postMessage(withLinksInside(html), '*');
    const hear = ({ source, data }: MessageEvent) => {
      if (source === page && data === 'velmio:design-page-ready') fill();
    };
    window.addEventListener('message', hear);
    // It may have got ready while its tab was hidden. Once filled, it no longer listens.
    fill();
    return () => window.removeEventListener('message', hear);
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
