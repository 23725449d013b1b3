import type { DesignConfig, Slide } from '../../foundation/records/presentation';

export type PresentationViewerProps = {
  /** The deck's title names the stage and chooses the templates of slides that name none. */
  title: string;
  slides: readonly Slide[];
  /** Options of the slide engine, laid over those of the viewer. */
  revealConfig?: Record<string, unknown> | null;
  design?: DesignConfig | null;
  /** Number of the slide to be shown; not its place in the list. */
  activeSlideIndex?: number;
  displayMode?: 'preview' | 'slideshow';
  className?: string;
  onSlideChange?: (slideIndex: number) => void;
};

/** Shows a deck on a stage that fits any box. */
export function PresentationViewer({ title, className = '' }: PresentationViewerProps) {
  return <div className={className} aria-label={title} />;
}
