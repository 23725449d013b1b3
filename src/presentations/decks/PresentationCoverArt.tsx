import type { CSSProperties } from 'react';
import type { PresentationItem } from '../../foundation/records/presentation';
import { coverLookOf } from './coverArt';

/** A banner that every deck has for itself, made of its name. */
export function PresentationCoverArt({ item }: { item: Pick<PresentationItem, 'id' | 'title'> }) {
  const { background, ink, accent, icon: IconShape } = coverLookOf(item);
  const colours = {
    '--cover-ground': background,
    '--cover-ink': ink,
    '--cover-accent': accent,
    '--cover-line': `${accent}22`,
  } as CSSProperties; // React's own type knows no custom properties
  return (
    <span className="CoverArt" style={colours}>
      <span className="CoverArt-plate" />
      <span className="CoverArt-icon">
        <IconShape size={24} aria-hidden />
      </span>
      <span className="CoverArt-lines">
        <span className="CoverArt-caption Truncate">Velmio presentation</span>
        <span className="CoverArt-title Truncate" title={item.title}>
          {item.title}
        </span>
      </span>
    </span>
  );
}
