/*
 * Looks up the shapes for a layout and passes them to the shared drawing component, with an empty
 * drawing if the table lacks that layout.
 */
import type { SlideLayout } from '../../slides/layouts';
import { layoutSketches } from './layoutSketches';
import { SlideSketch } from './SlideSketch';

type SlideLayoutThumbnailProps = { layout: SlideLayout; selected: boolean };

/** What a layout looks like in principle. */
export const SlideLayoutThumbnail = ({ layout, selected }: SlideLayoutThumbnailProps) => (
  <SlideSketch shapes={layoutSketches[layout] ?? []} selected={selected} />
);
