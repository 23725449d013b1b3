import type { Slide } from '../../foundation/records/presentation';
import type { SlidePlan } from '../slides/slidePlan';
import type { PptxPen } from './PptxPen';
import type { PptxPalette } from './resolvePptxTheme';

/** What a drawer needs to know of its page. */
export type PptxPage = { pen: PptxPen; slide: Slide; plan: SlidePlan; palette: PptxPalette };
