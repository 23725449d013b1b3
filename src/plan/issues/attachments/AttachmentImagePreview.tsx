import { useEffect, useRef, useState } from 'react';
import { apiClient } from '../../../foundation/api/apiClient';
import type { IssueAttachment } from '../../../foundation/records/issue';
import { useLastingEffect } from '../../../foundation/widgets/useLastingEffect';

type AttachmentImagePreviewProps = { path: string; file: IssueAttachment };

/** The picture itself, read once it comes into sight. Key it by the file. */
export function AttachmentImagePreview({ path, file }: AttachmentImagePreviewProps) {
  const frame = useRef<HTMLDivElement>(null);
  const [isInSight, setInSight] = useState(false);
  /** Null while it is on its way, empty when it can't be read. */
  const [address, setAddress] = useState<string | null>(null);
  const source = `${path}/${encodeURIComponent(file.id)}/download`;

  useEffect(() => {
    if (!frame.current) return;
    const observer = new IntersectionObserver((entries) => {
      if (!entries.at(-1)?.isIntersecting) return;
      setInSight(true);
      observer.disconnect();
    });
    observer.observe(frame.current);
    return () => observer.disconnect();
  }, []);

  useEffect(() => {
    if (!isInSight || address !== null) return;
    const reading = new AbortController();
    apiClient
      .get<Blob>(source, { responseType: 'blob', signal: reading.signal, background: true })
      .then(({ data }) => {
        if (!reading.signal.aborted) setAddress(URL.createObjectURL(data));
      })
      .catch(() => !reading.signal.aborted && setAddress(''));
    return () => reading.abort();
  }, [isInSight, address, source]);
  // Whoever leaves the tab finds the picture again; one that could not be read is tried once more.
  useLastingEffect(() => () => URL.revokeObjectURL(address ?? ''), [address]);
  useEffect(() => () => setAddress((held) => held || null), []);

  if (address === '') return null;
  return (
    <div ref={frame} className="AttachmentImagePreview">
      {address && <img src={address} alt={file.filename} onError={() => setAddress('')} />}
    </div>
  );
}
